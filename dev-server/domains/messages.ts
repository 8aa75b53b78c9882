/*
 * Serves the messages of a conversation over HTTP and handles the socket events that join rooms,
 * send, react, delete, mark as read and deal with signals. Reads filter `world.messages` directly,
 * while changes from the socket go through the one `talk` object, which forwarding and the
 * automatic answers share. A place is read and membership tested before messages are listed.
 * Refusals over HTTP are thrown; on the socket they are turned into events.
 */
import type { MessageType } from '../../src/core/api/records/chat';
import { Refusal, type Service } from '../service';
import { comments } from './comments';
import { forwarding } from './forwarding';
import { addAnswers } from './answers';
import { translate } from './phrases.seed';
import { fillConversations } from './talk.seed';
import { createTalk, messageFor, readPlace, requireMember, type Place } from './talk';

const MAX_PAGE = 100;

/**
 * Undefined means the parameter was not given, which callers must tell apart from 0. Fractions,
 * negative numbers and text are refused with 400.
 */
const numberOf = (query: URLSearchParams, name: string): number | undefined => {
  const text = query.get(name);
  if (text === null) return undefined;
  const value = Number(text);
  if (!Number.isInteger(value) || value < 0) throw new Refusal(400, `Le champ « ${name} » est invalide`);
  return value;
};

export function messages(service: Service): void {
  const { world } = service;
  const talk = createTalk(service);

  const placeFrom = (query: URLSearchParams) =>
    readPlace({ roomType: query.get('roomType'), roomId: query.get('roomId') });
  const messagesOf = ({ type, id }: Place) =>
    world.messages.filter((message) => message.room_id === id && message.room_type === type);

  service.route('GET', '/messages', 'user', ({ query, userId }) => {
    const place = placeFrom(query);
    requireMember(world, userId, place);
    // `||` rather than `??`, so a limit of 0 also becomes 50; a limit of 500 is cut to 100.
    const limit = Math.min(numberOf(query, 'limit') || 50, MAX_PAGE);
    const before = numberOf(query, 'before');
    const after = numberOf(query, 'after');
    const all = messagesOf(place);
    // Pages forward from the oldest newer message, while the line below pages back from the newest
    // older one. With ids 1 to 200 and a limit of 50, after=120 gives 121 to 170, before=120 gives
    // 70 to 119, and neither gives 151 to 200. Both rely on `world.messages` being in ascending
    // order of id. If both are given, `after` wins.
    if (after !== undefined) return { messages: all.filter(({ id }) => id > after).slice(0, limit) };
    return { messages: all.filter(({ id }) => before === undefined || id < before).slice(-limit) };
  });

  service.route('GET', '/messages/photos', 'user', ({ query, userId }) => {
    const place = placeFrom(query);
    requireMember(world, userId, place);
    // A comma-separated list, with images alone when it is not given.
    const types = (query.get('types') ?? 'image').split(',') as MessageType[];
    return { photos: messagesOf(place).filter((message) => types.includes(message.type) && !message.deleted_at) };
  });

  service.route('GET', '/messages/signals/active', 'user', ({ query, userId }) => {
    // Signals are looked up in flight rooms only, so the type is fixed here and the query gives
    // just the room.
    const place = readPlace({ roomType: 'flight', roomId: query.get('roomId') });
    requireMember(world, userId, place);
    const isOpen = (message: (typeof world.messages)[number]) =>
      message.type === 'signal' && !message.deleted_at && !message.resolved_at;
    return { signals: messagesOf(place).filter(isOpen) };
  });

  service.route('POST', '/messages/:id/report', 'user', ({ params, userId, body }) => {
    messageFor(world, userId, params.id);
    if (typeof body.reason !== 'string' || !body.reason.trim()) throw new Refusal(400, 'Le champ « reason » est requis');
    return { reported: true };
  });

  service.route('POST', '/messages/:id/translate', 'user', ({ params, userId }) => {
    const message = messageFor(world, userId, params.id);
    // A voice message is translated from its transcript; without one there is nothing to translate
    // and the request gets 409.
    const text = message.type === 'voice' ? message.metadata?.transcript : message.content;
    if (!text || message.deleted_at) throw new Refusal(409, 'Il n’y a rien à traduire');
    const reader = world.users.get(userId)!.preferred_language ?? 'fr';
    return translate(text, reader, world.users.get(message.sender_id)?.preferred_language ?? 'fr');
  });

  // Registers a route that both sets and clears a flag, according to the boolean in the body.
  // Flags are kept per user and place in a set, so repeating a request changes nothing.
  const keepFlag = (path: string, field: string, flags: Set<string>) =>
    service.route('POST', path, 'user', ({ body, userId }) => {
      const place = readPlace(body);
      requireMember(world, userId, place);
      if (typeof body[field] !== 'boolean') throw new Refusal(400, `Le champ « ${field} » est requis`);
      const key = world.placeOf(userId, place.type, place.id);
      if (body[field]) flags.add(key);
      else flags.delete(key);
      return { [field]: body[field] };
    });
  keepFlag('/messages/mute', 'muted', world.muted);
  keepFlag('/messages/archive', 'archived', world.archived);

  /** A refusal comes back as an event, since most events carry no answer. */
  const on = (event: string, errorEvent: string, handle: (userId: number, payload: any) => void) =>
    service.on(event, ({ userId, socket }, payload) => {
      try {
        handle(userId, payload);
      } catch (failure) {
        // Only refusals are meant for the user; any other failure is thrown on rather than hidden
        // in an event.
        if (!(failure instanceof Refusal)) throw failure;
        socket.emit(errorEvent, { error: failure.message });
      }
    });

  service.on('room:join', ({ userId, socket }, { flightNumber, flightDate }) => {
    // The app names the room by flight number and date, not by id, so several may match; the user
    // joins each one they are a member of.
    const rooms = [...world.rooms.values()].filter(
      (room) => room.members.has(userId) && room.title === flightNumber && room.date === (flightDate ?? ''),
    );
    for (const room of rooms) void socket.join(`flight:${room.id}`);
    if (rooms.length === 0) socket.emit('room:error', { error: 'Tu ne fais pas partie de ce salon' });
  });

  // Direct and group conversations are joined by id, so one function serves both. The reply
  // repeats the id under the field name the app used.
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

  // Does not use `on`, because this event has an acknowledgement to answer: a refusal goes into it
  // and is also sent as an event. `readPlace` is called inside the try, so that a malformed place
  // is reported the same way.
  service.on('message:send', ({ userId, socket }, payload, acknowledge) => {
    try {
      const message = talk.post(readPlace(payload), userId, payload);
      acknowledge({ ok: true, messageId: message.id });
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      acknowledge({ ok: false, error: failure.message });
      socket.emit('message:error', { error: failure.message });
    }
  });

  on('message:react', 'message:error', (userId, { messageId, emoji }) => talk.react(userId, messageId, emoji));
  on('message:delete', 'message:error', (userId, { messageId }) => talk.remove(userId, messageId));
  on('room:read', 'room:error', (userId, payload) => talk.read(userId, readPlace(payload)));
  on('signal:help', 'signal:error', (userId, { messageId }) => talk.help(userId, messageId));
  on('signal:resolve', 'signal:error', (userId, { messageId, helperUserIds }) =>
    talk.resolve(userId, messageId, helperUserIds),
  );

  // Must come before the seeding, which needs the function returned here to write its comments.
  const commentOn = comments(service, on);
  forwarding(service, talk);
  fillConversations(service, commentOn);
  // Automatic answers are added only to a lively service; the seeded conversations are there
  // either way.
  if (service.lively) addAnswers(service, talk);
}
