/*
 * Writes a scripted past into each conversation that has at least two seeded members. The script
 * gives slots, speakers and pauses; a phrase table supplies the words, and store puts the messages
 * straight into the world without checks or broadcasts. Read marks, reactions and photo comments
 * are added afterwards, because they refer to the stored messages. Those references, like the
 * quotes, go by position in the script, so moving a line means adjusting them too.
 */
import type { ChatMessage } from '../../../src/core/api/records/chat';
import { inLanguage } from '../../language';
import type { Service } from '../../service';
import type { UserRecord } from '../../world';
import type { CommentOn } from './comments';
import { commentPhrases, gatheringPhrases, travelPhrases } from './phrases.seed';
import { store, type Place } from './talk';

const MINUTE = 60_000;
const SCENES = 8;

/**
 * The number in by is a speaker slot, after is in minutes, and replyTo is the index of an earlier
 * line.
 */
type Line = { say: keyof typeof travelPhrases; by: number; after: number; as?: 'photo' | 'signal'; replyTo?: number };

/** Who says what, and how many minutes after the one before; each speaks their own language. */
const lines: Line[] = [
  { say: 'hello', by: 0, after: 0 },
  { say: 'here', by: 1, after: 4, replyTo: 0 },
  { say: 'coffee', by: 2, after: 2 },
  { say: 'window', by: 3, after: 31 },
  { say: 'view', by: 3, after: 1, as: 'photo' },
  { say: 'gate', by: 1, after: 47 },
  { say: 'thanks', by: 0, after: 1, replyTo: 5 },
  { say: 'charger', by: 2, after: 12, as: 'signal' },
  { say: 'taxi', by: 0, after: 22 },
  { say: 'taxiYes', by: 4, after: 3, replyTo: 8 },
];

/** Gives a conversation a past: what its seeded members have said to each other until a moment ago. */
export function fillConversation(service: Service, place: Place, commentOn?: CommentOn): void {
  const { world } = service;
  const members = [...world.membersOf(place.type, place.id)].map((id) => world.users.get(id));
  const people = members.filter((user): user is UserRecord => user?.seeded === true);
  if (people.length < 2) return;
  // Rooms of other kinds also have the place type flight, so the room's own context decides which
  // words fit.
  const isFlight = place.type === 'flight' && world.rooms.get(place.id)?.context_type === 'flight';
  const phrases = isFlight ? travelPhrases : gatheringPhrases;
  // Slots wrap round when there are fewer people: with three, slot 4 is spoken by person 1.
  const speaker = (number: number) => people[number % people.length]!;
  const wordsOf = ({ say, by }: Line) => inLanguage(phrases[say], speaker(by).preferred_language);

  const duration = lines.reduce((total, line) => total + line.after, 0);
  // The pauses add up to 123 minutes, so in place 7 the dialogue starts 135 minutes ago and ends
  // 12 minutes ago. The remainder spreads the conversations so that they do not all end at the
  // same moment.
  let at = service.now() - (duration + 5 + (place.id % 90)) * MINUTE;
  const said: ChatMessage[] = [];
  for (const line of lines) {
    at += line.after * MINUTE;
    const quoted = line.replyTo === undefined ? undefined : lines[line.replyTo]!;
    const quote = quoted && { senderName: speaker(quoted.by).display_name, content: wordsOf(quoted), type: 'text' };
    const words = wordsOf(line);
    const { id } = speaker(line.by);
    if (line.as === 'photo') {
      // Place 7 gets scene 8 and place 8 gets scene 1, so the number stays within 1 to 8.
      const content = `/uploads/seed/scene-${(place.id % SCENES) + 1}.png`;
      said.push(store(world, place, id, { type: 'image', content, metadata: { caption: words, width: 600, height: 400 } }, at));
    } else if (line.as === 'signal' && place.type === 'flight') {
      const metadata = { vignetteCategoryId: 2, ...world.signalCategories.get(2)! };
      said.push(store(world, place, id, { type: 'signal', content: words, metadata }, at));
    } else {
      said.push(store(world, place, id, { type: 'text', content: words, metadata: quote ? { quote } : null }, at));
    }
  }

  for (const message of said) {
    message.read_by = people
      .filter(({ id }) => id !== message.sender_id)
      .map(({ id, display_name, avatar_url = null }) => ({ user_id: id, display_name, avatar_url }));
  }
  const react = (index: number, emoji: string, count: number) => {
    // The sender never reacts to their own message, and the count follows the people found: with
    // two members, a wanted 3 becomes 1.
    const user_ids = people.filter(({ id }) => id !== said[index]!.sender_id).slice(0, count).map(({ id }) => id);
    said[index]!.reactions.push({ emoji, count: user_ids.length, user_ids });
  };
  react(4, '✌️', 3);
  react(5, '✌️', 2);
  react(2, '👎', 1);
  if (place.type !== 'flight' || !commentOn) return;
  const photo = said[4]!;
  let parentId: number | undefined;
  commentPhrases.forEach((phrase, index) => {
    const writer = index === 2 ? speaker(3) : speaker(index);
    const written = Date.parse(photo.created_at) + (index + 1) * MINUTE;
    const comment = commentOn(photo.id, writer.id, inLanguage(phrase, writer.preferred_language), parentId, written);
    // Only the question at index 1 becomes a parent, so the third comment alone is a reply.
    parentId = index === 1 ? comment.id : undefined;
  });
}

export function fillConversations(service: Service, commentOn: CommentOn): void {
  const { rooms, conversations } = service.world;
  for (const { id } of rooms.values()) fillConversation(service, { type: 'flight', id }, commentOn);
  for (const { id, type } of conversations.values()) fillConversation(service, { type, id }, commentOn);
}
