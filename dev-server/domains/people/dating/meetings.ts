/*
 * Records, for each matched conversation, who has confirmed the meeting and how each of the two
 * rated it. The map is shared per service: the dating profiles add an entry on a match and read
 * the ratings back into averages. Both people must confirm before either can review, and each can
 * review once.
 */
import type { DatingRoomStatus } from '../../../../src/core/api/records/dating';
import { idField, numberField, optional, trimmedField } from '../../../fields';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';

const COMMENT_LENGTH = 1000;
const CONFIRM_AFTER_MS = 4000;

interface Meeting {
  confirmedBy: Set<number>;
  ratings: Map<number, { rating: number; comment: string | null }>;
}

/** The private conversations that began with a match, by their id. */
export const matchesOf = perService(() => new Map<number, Meeting>());

export const newMatch = (): Meeting => ({ confirmedBy: new Set(), ratings: new Map() });

/** Two people who matched say that they have met, then how it was. */
export function meetings(service: Service): void {
  const { world } = service;
  const matches = matchesOf(service);

  function meetingFor(userId: number, dmRoomId: number): Meeting {
    const meeting = matches.get(dmRoomId);
    // Being a member is not enough: an ordinary direct conversation has no entry and is refused
    // too.
    if (!meeting || !world.isMember(userId, 'dm', dmRoomId)) throw new Refusal(404, 'Aucune rencontre ici');
    return meeting;
  }

  service.route('GET', '/dating/room-status/:id', 'user', ({ userId, params }): DatingRoomStatus => {
    const dmRoomId = Number(params.id);
    if (!world.isMember(userId, 'dm', dmRoomId)) throw new Refusal(403, 'Tu ne fais pas partie de cette conversation');
    // Without an entry all four flags come out false, so a conversation that began otherwise gets
    // an answer rather than a refusal.
    const meeting = matches.get(dmRoomId);
    return {
      isDatingMatch: meeting !== undefined,
      meetingConfirmedByMe: meeting?.confirmedBy.has(userId) ?? false,
      bothConfirmed: meeting?.confirmedBy.size === 2,
      alreadyReviewed: meeting?.ratings.has(userId) ?? false,
    };
  });

  function confirm(userId: number, dmRoomId: number, meeting: Meeting): void {
    const { confirmedBy } = meeting;
    // Ends the exchange: the other's delayed confirmation calls back for this user, who is already
    // in the set. It also keeps a repeated confirmation from sending the event again.
    if (confirmedBy.has(userId)) return;
    confirmedBy.add(userId);
    for (const other of world.membersOf('dm', dmRoomId)) {
      if (other === userId) continue;
      service.toUser(other, 'dating:meeting_confirmed', { dmRoomId });
      service.letAct(other, CONFIRM_AFTER_MS, () => confirm(other, dmRoomId, meeting));
    }
  }

  service.route('POST', '/dating/confirm-meeting', 'user', ({ userId, body }) => {
    const dmRoomId = idField(body, 'dmRoomId');
    const meeting = meetingFor(userId, dmRoomId);
    confirm(userId, dmRoomId, meeting);
    // True only when the other had confirmed before; a confirmation set off by this request comes
    // later.
    return { bothConfirmed: meeting.confirmedBy.size === 2 };
  });

  service.route('POST', '/dating/review', 'user', ({ userId, body }) => {
    const { confirmedBy, ratings } = meetingFor(userId, idField(body, 'dmRoomId'));
    if (confirmedBy.size < 2) throw new Refusal(409, "La rencontre n'est pas encore confirmée");
    if (ratings.has(userId)) throw new Refusal(409, 'Tu as déjà noté cette rencontre');
    const rating = numberField(body, 'rating', 1, 5);
    ratings.set(userId, { rating, comment: optional(trimmedField, body, 'comment', COMMENT_LENGTH) });
    return {};
  });
}
