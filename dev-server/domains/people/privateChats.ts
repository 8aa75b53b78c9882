/*
 * Runs the asking and agreeing that comes before a private chat. The shared state holds the open
 * requests: ask files one, and answer closes it and opens the conversation if it was accepted. The
 * events 'dm:request' and 'dm:respond' and a listener on room messages all lead into these two,
 * and both people hear of an answer by event. Set-up also opens some chats and files two requests,
 * and two routes list what is pending and which chats exist.
 */
import type { DmRequestRecord, DmRoomSummary } from '../../../src/core/api/records/people';
import { flagField } from '../../fields';
import { directConversation } from '../../membership';
import { perService } from '../../perService';
import { Refusal, type Service } from '../../service';
import { firstWords } from '../chat/phrases.seed';
import { fillConversation } from '../chat/talk.seed';
import { talkOf } from '../chat/talk';
import { summaries } from './conversations';

/**
 * Time before an asked person answers by letAct.
 */
const ANSWER_AFTER_MS = 5000;
const GREETING_AFTER_MS = 2000;
const APPROACH_AFTER_MS = 20_000;

/** Seeded people who know each other already. */
const acquainted: [number, number][] = [
  [1, 2],
  [1, 6],
  [1, 8],
  [4, 28],
];

/**
 * Direction matters here: only the recipient may answer, and the same two people the other way
 * round make a different request.
 */
interface ChatRequest {
  id: number;
  sender_id: number;
  recipient_id: number;
  /** What the sender says once the other has agreed. */
  words?: string;
}

/** Who waits for whose answer. */
export const chatRequestsOf = perService((service) => {
  const { world } = service;
  const talk = talkOf(service);
  // By request id. A request is pending exactly as long as it is in here, which is why the list of
  // requests can report a fixed status.
  const waiting = new Map<number, ChatRequest>();

  // Finds the chat whichever of the two is named first. The type is checked because other
  // conversations may hold both people as well.
  const conversationOf = (one: number, other: number) =>
    [...world.conversations.values()].find(
      ({ type, members }) => type === 'dm' && members.has(one) && members.has(other),
    );
  // Looks in one direction only; a request that the recipient sent to the sender is not found.
  const requestFrom = (sender: number, recipient: number) =>
    [...waiting.values()].find(({ sender_id, recipient_id }) => sender_id === sender && recipient_id === recipient);

  // The request is removed first, so a delayed answer finds it gone and does nothing. On
  // acceptance the chat is opened next, since the sender's words, the events and the greetings all
  // come after it; the words are posted before either side is told.
  function answer({ id, sender_id, recipient_id, words }: ChatRequest, accept: boolean): void {
    waiting.delete(id);
    const event = accept ? 'dm:request_accepted' : 'dm:request_declined';
    // Stays null after a refusal, which skips both the words and the greetings below.
    const chat = accept ? directConversation(service, sender_id, recipient_id) : null;
    if (chat && words) talk.post({ type: 'dm', id: chat.id }, sender_id, { type: 'text', content: words });
    for (const userId of [sender_id, recipient_id]) {
      service.toUser(userId, event, { requestId: id });
      if (chat) {
        // Run for both people, so each of them whom letAct moves greets the other 2 seconds later.
        service.letAct(userId, GREETING_AFTER_MS, (person, say) =>
          talk.post({ type: 'dm', id: chat.id }, person.id, { type: 'text', content: say(firstWords) }),
        );
      }
    }
  }

  // Asking twice in the same direction changes nothing, and the words of the second call are
  // dropped. An existing conversation or a request the other way is not looked for here; that is
  // up to the caller.
  function ask(sender_id: number, recipient_id: number, words?: string): void {
    if (requestFrom(sender_id, recipient_id)) return;
    const request = { id: world.nextId(), sender_id, recipient_id, words };
    waiting.set(request.id, request);
    service.toUser(recipient_id, 'dm:request_received', { requestId: request.id });
    // An id that leaves 5 when divided by 6 declines, such as 5, 11 or 17; others accept, so 12
    // agrees. The look into waiting comes first because the request may have been answered
    // meanwhile.
    service.letAct(recipient_id, ANSWER_AFTER_MS, ({ id }) => waiting.has(request.id) && answer(request, id % 6 !== 5));
  }

  return { waiting, conversationOf, requestFrom, answer, ask };
});

/** Two people talk in private once one has asked and the other has agreed. */
export function privateChats(service: Service): void {
  const { world } = service;
  const { waiting, conversationOf, requestFrom, answer, ask } = chatRequestsOf(service);
  const nameOf = (userId: number) => world.users.get(userId)?.display_name ?? null;

  for (const [one, other] of acquainted) {
    const { id } = directConversation(service, one, other);
    fillConversation(service, { type: 'dm', id });
  }
  // Gives user 1 a request to answer, from 20, and one to wait for, sent to 12.
  ask(20, 1);
  ask(1, 12);

  service.on(
    'dm:request',
    ({ userId }, { recipientId }) => {
      if (!world.users.has(recipientId) || world.areApart(userId, recipientId)) {
        throw new Refusal(403, 'Cette conversation est impossible');
      }
      if (recipientId === userId) throw new Refusal(400, 'Impossible de te parler à toi-même');
      // Who asks somebody that has asked already has agreed.
      const asked = requestFrom(recipientId, userId);
      // Has to come before the search for a conversation: accepting opens one, so the asker is
      // told of a connection and no second request is filed.
      if (asked) answer(asked, true);
      const conversation = conversationOf(userId, recipientId);
      if (conversation) return service.toUser(userId, 'dm:already_connected', { dmRoomId: conversation.id });
      ask(userId, recipientId);
      service.toUser(userId, 'dm:request_sent', {});
    },
    'dm:error',
  );

  service.on(
    'dm:respond',
    ({ userId }, payload) => {
      // An unknown id and a request meant for somebody else get the same 404, so the sender cannot
      // accept on the recipient's behalf.
      const request = waiting.get(Number(payload.requestId));
      if (request?.recipient_id !== userId) throw new Refusal(404, "Cette demande n'est plus ouverte");
      answer(request, flagField(payload, 'accept'));
    },
    'dm:error',
  );

  // Lists both sent and received requests. Those between people kept apart are hidden but stay in
  // the map.
  service.route('GET', '/dm/requests', 'user', ({ userId }) => ({
    requests: [...waiting.values()]
      .filter(({ sender_id, recipient_id }) => sender_id === userId || recipient_id === userId)
      .filter(({ sender_id, recipient_id }) => !world.areApart(sender_id, recipient_id))
      .map(
        ({ id, sender_id, recipient_id }): DmRequestRecord => ({
          id,
          sender_id,
          recipient_id,
          status: 'pending',
          sender_name: nameOf(sender_id),
          recipient_name: nameOf(recipient_id),
        }),
      ),
  }));

  service.route('GET', '/dm/rooms', 'user', ({ userId }) => {
    const summaryOf = summaries(service, userId, 'dm');
    const rooms = [...world.conversations.values()].flatMap((conversation): DmRoomSummary[] => {
      if (conversation.type !== 'dm' || !conversation.members.has(userId)) return [];
      // When no other member is found, the fallback still gives the lookup a number, and a missing
      // user ends in the check below.
      const other = world.users.get([...conversation.members].find((id) => id !== userId) ?? 0);
      // Only the asking user's own blocks are consulted here.
      if (!other || world.blocks.get(userId)?.has(other.id)) return [];
      return [
        {
          ...summaryOf(conversation),
          other_user_id: other.id,
          other_display_name: other.display_name,
          other_avatar_url: other.avatar_url ?? null,
          other_preferred_language: other.preferred_language ?? null,
          other_bubble_color: other.bubble_color ?? null,
        },
      ];
    });
    return { rooms };
  });

  // Somebody who has just spoken in a room gets to know one of those who were there.
  const approached = new Set<number>();
  talkOf(service).onMessage(({ sender_id, room_type, room_id }) => {
    // Only messages in rooms count, not private ones, and a speaker who is seeded or has been
    // approached already is passed over.
    if (room_type !== 'flight' || world.users.get(sender_id)?.seeded || approached.has(sender_id)) return;
    // Takes the first seeded member who has no chat with the speaker yet.
    const person = [...world.membersOf('flight', room_id)].find(
      (id) => world.users.get(id)?.seeded && !conversationOf(id, sender_id),
    );
    if (person === undefined) return;
    // Marked only once somebody has been found, so a speaker in a room without such a person can
    // still be approached after a later message. Marking before the delay keeps quick messages
    // from causing several approaches.
    approached.add(sender_id);
    service.letAct(person, APPROACH_AFTER_MS, () => {
      // Looked at again because the two may have begun a chat or been set apart during the 20
      // seconds.
      if (!conversationOf(person, sender_id) && !world.areApart(person, sender_id)) ask(person, sender_id);
    });
  });
}
