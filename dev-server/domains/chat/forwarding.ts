/*
 * Sends copies of a text, a message or a contact card into chosen conversations, and lists the
 * conversations to choose from. Each of the three posting routes builds one new message and hands
 * it to copyTo, which collects the destinations, drops those where the user may not write and
 * posts to the rest. The answer is the number of copies posted.
 */
import type { ForwardTargetDm, ForwardTargetRoom } from '../../../src/core/api/records/rooms';
import { trimmedField } from '../../fields';
import { Refusal, type Service } from '../../service';
import { mayWrite, messageFor, type NewMessage, type Place, type Talk } from './talk';

/**
 * A missing list counts as empty, and anything else that is not an array is refused. Ids become
 * numbers before duplicates are removed, so 5 and '5' lead to one copy.
 */
const idsOf = (value: unknown): number[] => {
  if (value === undefined) return [];
  if (!Array.isArray(value)) throw new Refusal(400, 'Destinations invalides');
  return [...new Set(value.map(Number))];
};

export function forwarding(service: Service, talk: Talk): void {
  const { world } = service;

  service.route('GET', '/messages/forward-targets', 'user', ({ userId }) => {
    // Uses the same test as copyTo, so a room offered here is one that copyTo accepts while the
    // user's rights stay unchanged.
    const rooms: ForwardTargetRoom[] = [...world.rooms.values()]
      .filter((room) => mayWrite(world, userId, { type: 'flight', id: room.id }))
      .map((room) => ({ room_id: room.id, flight_number: room.title, context_type: room.context_type }));
    const dms: ForwardTargetDm[] = [...world.conversations.values()]
      .filter((conversation) => conversation.type === 'dm' && conversation.members.has(userId))
      .flatMap((conversation) => {
        // A conversation with nobody else in it falls back to id 0. If no user is found, the empty
        // array makes flatMap leave the conversation out.
        const other = world.users.get([...conversation.members].find((id) => id !== userId) ?? 0);
        if (!other) return [];
        return [
          {
            room_id: conversation.id,
            other_user_id: other.id,
            other_display_name: other.display_name,
            other_avatar_url: other.avatar_url ?? null,
          },
        ];
      });
    return { rooms, dms };
  });

  /** Answers how many copies were sent; a conversation in which the user may not write gets none. */
  function copyTo(userId: number, body: Record<string, unknown>, said: NewMessage): number {
    const wanted: Place[] = [
      ...idsOf(body.roomIds).map((id): Place => ({ type: 'flight', id })),
      ...idsOf(body.dmRoomIds).map((id): Place => ({ type: 'dm', id })),
    ];
    // Checked before the filter: choosing nothing is an error, while choosing places that are all
    // closed to the user answers 0.
    if (wanted.length === 0) throw new Refusal(400, 'Choisis au moins une destination');
    const places = wanted.filter((place) => mayWrite(world, userId, place));
    for (const place of places) talk.postCopy(place, userId, said);
    return places.length;
  }

  service.route('POST', '/messages/share-text', 'user', ({ userId, body }) => {
    return { sent: copyTo(userId, body, { type: 'text', content: trimmedField(body, 'text') }) };
  });

  service.route('POST', '/messages/:id/forward', 'user', ({ params, userId, body }) => {
    const { type, content, metadata, deleted_at } = messageFor(world, userId, params.id);
    // A deleted message stays in the world with a deletion time, so finding it does not mean that
    // it may be copied.
    if (deleted_at) throw new Refusal(409, 'Ce message a été supprimé');
    // A reply and an album mean something only where they were written, and a call for help reached its room.
    const { quote: _, albumId: __, albumIndex: ___, albumTotal: ____, ...kept } = metadata ?? {};
    // A signal turns into plain text without metadata. For other types, a message that had no
    // metadata keeps none instead of gaining an empty object.
    const copy: NewMessage = type === 'signal' ? { type: 'text', content } : { type, content, metadata: metadata && kept };
    return { forwarded: copyTo(userId, body, copy) };
  });

  service.route('POST', '/users/:id/share-contact', 'user', ({ params, userId, body }) => {
    const contact = world.users.get(Number(params.id));
    if (!contact) throw new Refusal(404, 'Utilisateur introuvable');
    // The card carries the name and picture as they are when it is shared, beside the id that
    // leads to the contact.
    const metadata = {
      contactUserId: contact.id,
      displayName: contact.display_name,
      avatarUrl: contact.avatar_url ?? null,
    };
    return { shared: copyTo(userId, body, { type: 'contact', metadata }) };
  });
}
