/*
 * Answers the chat's HTTP routes and socket events for one service. Requests that name a
 * conversation pass through readPlace and requireMember, and those that name a message go through
 * messageFor or the shared talk object, so membership is settled before anything is returned or
 * changed. Reading filters world.messages directly, while sending, reacting, deleting, marking as
 * read and signal actions are handed to talk, which changes the records and tells the
 * conversation. Once the handlers are in place, the neighbouring chat features are attached and
 * the conversations are seeded.
 */
import type { MessageType } from '../../../src/core/api/records/chat';
import { flagField, numberField, optional, textField } from '../../fields';
import { Refusal, type Service } from '../../service';
import { comments } from './comments';
import { forwarding } from './forwarding';
import { addAnswers } from './answers';
import { translate } from './phrases.seed';
import { fillConversations } from './talk.seed';
import { talkOf, messageFor, readPlace, requireMember, type Place } from './talk';

const MAX_PAGE = 100;

const idFrom = (query: URLSearchParams, name: string) => optional(numberField, query, name, 0);

export function messages(service: Service): void {
  const { world } = service;
  const talk = talkOf(service);

  const placeFrom = (query: URLSearchParams) =>
    readPlace({ roomType: query.get('roomType'), roomId: query.get('roomId') });
  const messagesOf = ({ type, id }: Place) =>
    world.messages.filter((message) => message.room_id === id && message.room_type === type);

  service.route('GET', '/messages', 'user', ({ query, userId }) => {
    const place = placeFrom(query);
    requireMember(world, userId, place);
    // A missing or zero limit becomes 50, and a limit of 500 is cut to 100.
    const limit = Math.min(idFrom(query, 'limit') || 50, MAX_PAGE);
    const before = idFrom(query, 'before');
    const after = idFrom(query, 'after');
    const all = messagesOf(place);
    // When both bounds are given, after wins and before is ignored. With ids 1 to 120 and a limit
    // of 50, after=30 gives 31 to 80, the messages that directly follow the bound.
    if (after !== null) return { messages: all.filter(({ id }) => id > after).slice(0, limit) };
    // Slicing from the end gives the newest page, still oldest first: 71 to 120 in the same
    // example, and then before=71 gives 21 to 70.
    return { messages: all.filter(({ id }) => before === null || id < before).slice(-limit) };
  });

  service.route('GET', '/messages/photos', 'user', ({ query, userId }) => {
    const place = placeFrom(query);
    requireMember(world, userId, place);
    const types = (query.get('types') ?? 'image').split(',') as MessageType[];
    const photos = messagesOf(place).filter((message) => types.includes(message.type) && !message.deleted_at);
    // The filter has already made a new array, so reversing it to put the newest first leaves
    // world.messages in its own order.
    return { photos: photos.reverse() };
  });

  service.route('GET', '/messages/signals/active', 'user', ({ query, userId }) => {
    // The type is fixed, so a roomType in the query has no effect here.
    const place = readPlace({ roomType: 'flight', roomId: query.get('roomId') });
    requireMember(world, userId, place);
    const isOpen = (message: (typeof world.messages)[number]) =>
      message.type === 'signal' && !message.deleted_at && !message.resolved_at;
    return { signals: messagesOf(place).filter(isOpen) };
  });

  service.route('POST', '/messages/:id/report', 'user', ({ params, userId, body }) => {
    // Called only for its refusal: a message that does not exist or lies outside the user's
    // conversations ends in a 404.
    messageFor(world, userId, params.id);
    textField(body, 'reason');
    return { reported: true };
  });

  service.route('POST', '/messages/:id/translate', 'user', ({ params, userId }) => {
    const message = messageFor(world, userId, params.id);
    // A voice message keeps its words in the transcript, since its content is not the spoken text.
    const text = message.type === 'voice' ? message.metadata?.transcript : message.content;
    if (!text || message.deleted_at) throw new Refusal(409, 'Il n’y a rien à traduire');
    const reader = world.users.get(userId)!.preferred_language ?? 'fr';
    return translate(text, reader, world.users.get(message.sender_id)?.preferred_language ?? 'fr');
  });

  // Both flags are sets of keys made from user and place, so a missing key means off, and sending
  // the same value twice changes nothing.
  const keepFlag = (path: string, field: string, flags: Set<string>) =>
    service.route('POST', path, 'user', ({ body, userId }) => {
      const place = readPlace(body);
      requireMember(world, userId, place);
      const isOn = flagField(body, field);
      const key = world.placeOf(userId, place.type, place.id);
      if (isOn) flags.add(key);
      else flags.delete(key);
      return { [field]: isOn };
    });
  keepFlag('/messages/mute', 'muted', world.muted);
  keepFlag('/messages/archive', 'archived', world.archived);

  // The client knows a flight by number and date, not by room id, so the user's own rooms are
  // searched by title. Without a date only rooms whose date is the empty string match, and every
  // match is joined.
  service.on('room:join', ({ userId, socket }, { flightNumber, flightDate }) => {
    const rooms = [...world.rooms.values()].filter(
      (room) => room.members.has(userId) && room.title === flightNumber && room.date === (flightDate ?? ''),
    );
    for (const room of rooms) void socket.join(`flight:${room.id}`);
    if (rooms.length === 0) socket.emit('room:error', { error: 'Tu ne fais pas partie de ce salon' });
  });

  // The type doubles as prefix for the socket room and the replies: dm with id 7 joins "dm:7" and
  // answers "dm:joined".
  const joinSmall = (event: string, type: 'dm' | 'group', field: string) =>
    service.on(event, ({ userId, socket }, payload) => {
      const id = Number(payload[field]);
      if (world.isMember(userId, type, id)) {
        void socket.join(`${type}:${id}`);
        socket.emit(`${type}:joined`, { [field]: id });
      } else {
        socket.emit(`${type}:error`, { error: 'Tu ne fais pas partie de cette conversation' });
      }
    });
  joinSmall('dm:join', 'dm', 'dmRoomId');
  joinSmall('group:join', 'group', 'groupId');

  service.on(
    'message:send',
    ({ userId }, payload, acknowledge) => {
      // A refusal throws before the acknowledgement, so an id is only confirmed once the message
      // is stored.
      const message = talk.post(readPlace(payload), userId, payload);
      acknowledge({ ok: true, messageId: message.id });
    },
    'message:error',
  );
  service.on('message:react', ({ userId }, { messageId, emoji }) => talk.react(userId, messageId, emoji), 'message:error');
  service.on('message:delete', ({ userId }, { messageId }) => talk.remove(userId, messageId), 'message:error');
  service.on('room:read', ({ userId }, payload) => talk.read(userId, readPlace(payload)), 'room:error');
  service.on('signal:help', ({ userId }, { messageId }) => talk.help(userId, messageId), 'signal:error');
  service.on(
    'signal:resolve',
    ({ userId }, { messageId, helperUserIds }) => talk.resolve(userId, messageId, helperUserIds),
    'signal:error',
  );

  // This has to come before the seeding, which uses the returned function to write comments under
  // the seeded photos.
  const commentOn = comments(service);
  forwarding(service, talk);
  fillConversations(service, commentOn);
  if (service.lively) addAnswers(service, talk);
}
