/*
 * Makes a seeded member read and answer when someone who is not seeded writes. The listener picks
 * one member per message, marks the conversation as busy, and plans a read after 900 ms and an
 * answer after 2200 ms. Messages that arrive while it is busy get no answer of their own.
 */
import type { ChatMessage } from '../../../src/core/api/records/chat';
import type { Service } from '../../service';
import { answerPhrases } from './phrases.seed';
import { placeOf, type Talk } from './talk';

const READ_AFTER_MS = 900;
const ANSWER_AFTER_MS = 2200;

/**
 * Leading spaces, punctuation and emoji are skipped, so '👋 Bonjour !' counts as a greeting.
 */
const GREETING = /^\W*(bonjour|salut|coucou|hello|hi|hey|hola|привет|שלום|היי|مرحب|أهلا)/i;

function answersTo({ type, content }: ChatMessage) {
  if (type === 'image' || type === 'video') return answerPhrases.picture;
  // A greeting wins over a question: 'Bonjour, ça va ?' gets a greeting back.
  if (GREETING.test(content ?? '')) return answerPhrases.greeting;
  return /[?؟]/.test(content ?? '') ? answerPhrases.question : answerPhrases.other;
}

/** Lets seeded members read, answer and help when somebody else writes, one at a time in each conversation. */
export function addAnswers(service: Service, talk: Talk): void {
  const { world } = service;
  const busy = new Set<string>();

  talk.onMessage((message) => {
    const place = placeOf(message);
    const key = `${place.type}:${place.id}`;
    // Skipping seeded senders keeps an answer from setting off the next one.
    if (world.users.get(message.sender_id)?.seeded || busy.has(key)) return;
    const people = [...world.membersOf(place.type, place.id)].filter((id) => world.users.get(id)?.seeded);
    // With five people, message 17 goes to index 2. With none, the remainder is NaN, the lookup
    // gives undefined and the next line stops.
    const person = people[message.id % people.length];
    if (person === undefined) return;
    busy.add(key);
    service.letAct(person, READ_AFTER_MS, () => {
      if (world.isMember(person, place.type, place.id)) talk.read(person, place);
    });
    service.letAct(person, ANSWER_AFTER_MS, (_, say) => {
      // Freed before the early returns; otherwise a deleted message would silence the conversation
      // for good.
      busy.delete(key);
      // The message may have been deleted, or the member may have left, during the wait.
      if (message.deleted_at || !world.isMember(person, place.type, place.id)) return;
      if (message.type === 'signal') return talk.help(person, message.id);
      const choices = answersTo(message);
      // Where only the owner writes, the others react.
      if (talk.mayWrite(person, place)) {
        talk.post(place, person, { type: 'text', content: say(choices[message.id % choices.length]!) });
      } else {
        talk.react(person, message.id, '✌️');
      }
    });
  });
}
