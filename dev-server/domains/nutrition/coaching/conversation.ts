/*
 * Holds one message list per user, written to by the client, the AI coach and the human coach. A
 * client's message is stored at once and schedules the answers, which arrive later through the
 * same write function and a push. Next to the list, a read mark per user gives the unread count
 * for its own route and for the dashboard. Reading the list moves that mark, and so does a message
 * returned directly in a response.
 */
import type { CoachChatMessage } from '../../../../src/nutrition/coaching/records';
import { dayFrom } from '../../../days';
import { choiceField, numberField, optional, trimmedField } from '../../../fields';
import { uploadedFile } from '../../../files';
import { phrase } from '../../../language';
import { OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { takeTime } from '../records/thinking';
import { pushesOf } from '../../notifications/pushes';
import { addToDashboard } from '../tracking/dashboard';
import { mealsOn, totalsOf } from '../tracking/meals/meals';
import { coachOf } from './coaches';
import { answers, heard, otherAnswer, welcome } from './conversation.seed';

const THINKING_MS = 2500;
const COACH_ANSWERS_AFTER_MS = 15_000;

export const coachMessagesOf = perService((service) => new OwnedRecords<CoachChatMessage>(service));

/**
 * One wording per language; say chooses among them when the coach answers.
 */
const seen = phrase(
  'Bien reçu ! Je regarde ta journée et je te réponds ce soir.',
  'Got it! I will look at your day and answer tonight.',
  '¡Recibido! Miro tu día y te respondo esta noche.',
  'Получила! Посмотрю твой день и отвечу вечером.',
  'קיבלתי! אעבור על היום שלך ואענה הערב.',
  'وصلتني رسالتك! سأراجع يومك وأجيبك هذا المساء.',
);

/** A user's conversation with the AI coach, in which the human coach reads and writes too. */
export function conversation(service: Service): void {
  const messages = coachMessagesOf(service);
  // The id of the last message the user has seen. Comparing ids works because later messages have
  // higher ones.
  const readUntil = new Map<number, number>();
  const checkedOn = new Map<number, string>();

  // The coach's name is left out entirely when there is none, rather than stored as null.
  function write(userId: number, sender_type: string, content: string, coach_display_name?: string | null): CoachChatMessage {
    const message = messages.add(userId, {
      sender_type,
      content,
      created_at: new Date(service.now()).toISOString(),
      ...(coach_display_name && { coach_display_name }),
    });
    // The push is not awaited, so a slow phone service does not delay the message. send turns a
    // failed request into an outcome, and a client's own words trigger no push.
    if (sender_type !== 'client') void pushesOf(service).send(userId, { type: 'nutrition_message' }, content);
    return message;
  }

  /** In an answer to the conversation itself, which shows it. */
  function show(userId: number, content: string): CoachChatMessage {
    const message = write(userId, 'ai', content);
    readUntil.set(userId, message.id);
    return message;
  }

  // With the mark at 12, messages 13 from the client and 14 from the AI count as one unread.
  const unread = (userId: number) =>
    messages.of(userId).filter(({ id, sender_type }) => sender_type !== 'client' && id > (readUntil.get(userId) ?? 0)).length;
  addToDashboard(service, (userId) => ({ unread_messages: unread(userId) }));
  service.route('GET', '/nutrition/messages/unread-count', 'user', ({ userId }) => ({ count: unread(userId) }));

  service.route('GET', '/nutrition/messages', 'user', ({ userId }) => {
    const all = messages.of(userId);
    // An empty conversation sets the mark to 0, so the first answer will count as unread.
    readUntil.set(userId, all.at(-1)?.id ?? 0);
    return { messages: all };
  });

  service.route('POST', '/nutrition/messages/init', 'user', ({ userId }) =>
    messages.of(userId).length > 0 ? {} : { welcome: show(userId, welcome) },
  );

  service.route('POST', '/nutrition/messages/daily-check', 'user', async ({ userId }) => {
    const today = dayFrom(service.now());
    if (checkedOn.get(userId) === today) return { already_done: true };
    // Marked before the wait, so a second request during it gets already_done instead of another
    // message. The meals are read after the wait and include one added meanwhile.
    checkedOn.set(userId, today);
    await takeTime(service, THINKING_MS);
    const meals = mealsOn(service, userId, today);
    const { calories_total } = totalsOf(meals);
    const content =
      meals.length > 0
        ? `Point du jour : ${meals.length} repas notés, ${calories_total} kcal. Pense à un légume ce soir. 🥦`
        : 'Point du jour : rien n’est encore noté. Ajoute ton prochain repas, une photo suffit. 📷';
    return { message: show(userId, content), already_done: false };
  });

  service.route('POST', '/nutrition/messages', 'user', ({ userId, body }) => {
    const content = trimmedField(body, 'content');
    const recipient = choiceField(body, 'recipient', ['both', 'ai']);
    const steps = optional(numberField, body, 'steps_today', 0);
    // Stored before the answers are scheduled, which keeps the question ahead of them in the list.
    const message = write(userId, 'client', content);

    service.later(THINKING_MS, () => {
      // The first matching pattern wins, so the order of answers decides when a text touches two
      // subjects: 'boire le matin' gets the morning answer.
      const answer = answers.find(([about]) => about.test(content))?.[1] ?? otherAnswer;
      // Zero steps and a missing count both leave the answer without the extra sentence.
      write(userId, 'ai', steps ? `${answer}\n\nEt bravo pour tes ${steps} pas aujourd’hui.` : answer);
    });
    const coach = coachOf(service, userId);
    if (coach && recipient === 'both') {
      service.letAct(coach.user_id, COACH_ANSWERS_AFTER_MS, (_person, say) => {
        // Checked again when the answer comes due: a user who has left or changed coach in those
        // 15 seconds gets nothing from the old one.
        if (coachOf(service, userId) === coach) write(userId, 'coach', say(seen), coach.display_name);
      });
    }
    // The response holds just the client's own message; the answers are found by reading the list
    // later.
    return { message };
  });

  service.route('POST', '/nutrition/messages/transcribe', 'user', async (call) => {
    // Called for its check of the upload alone; the transcript is the same whatever was recorded.
    uploadedFile(call, 'audio', 'audio');
    await takeTime(service, 1500);
    return { transcript: heard };
  });
}
