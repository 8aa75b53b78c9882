/*
 * Builds sample push payloads from the data in the world, so that a tap on one has something real
 * to open where the user has it. It first picks another user, a room and the user's chats, then
 * spreads those ids over the personal payloads, and lastly adds the company ones, which carry just
 * a type and a flag. Fallbacks fill the gaps when the user has no chat or room.
 */
import type { PushPayload } from '../../../src/core/notifications/payload';
import type { Service } from '../../service';

/** One notification of each kind, about what the user has, as far as there is some. */
export function exampleNotifications({ world }: Service, userId: number): PushPayload[] {
  // Needs a second user in the world: the next lines read someone.id without a check.
  const someone = [...world.users.values()].find(({ id }) => id !== userId)!;
  // A room the user belongs to comes first; otherwise the first room stands in, so at least one
  // must exist.
  const room = [...world.rooms.values()].find(({ members }) => members.has(userId)) ?? [...world.rooms.values()][0]!;
  const chats = [...world.conversations.values()].filter(({ members }) => members.has(userId));
  const dm = chats.find(({ type }) => type === 'dm');
  const group = chats.find(({ type }) => type === 'group');
  // For a dm between 6 and 9, user 6 gets 9. Without a dm the set is empty and someone takes the
  // place.
  const otherUserId = [...(dm?.members ?? [])].find((id) => id !== userId) ?? someone.id;
  const otherDisplayName = world.users.get(otherUserId)?.display_name ?? '';
  const privateChat = { dmRoomId: dm?.id ?? 1, otherUserId };
  const place = { roomId: room.id, flightNumber: room.title, flightDate: room.date };

  // The call takes a fresh id from the world, so building this list uses one up each time.
  const personal: PushPayload[] = [
    { type: 'dm_message', ...privateChat, otherDisplayName },
    { type: 'dm_request' },
    { type: 'group_message', groupId: group?.id ?? 1, groupName: group?.name ?? '' },
    { type: 'flight_status', ...place },
    { type: 'follow_request' },
    { type: 'follow_accepted', ownerId: someone.id },
    { type: 'follow_post', ...place },
    { type: 'business_post', ...place },
    { type: 'dating_request' },
    { type: 'dating_matched', ...privateChat },
    { type: 'dating_meeting_confirmed', ...privateChat },
    { type: 'dating_review' },
    { type: 'incoming_call', callId: world.nextId(), callerId: someone.id, callerName: someone.display_name },
    { type: 'task_assigned' },
    { type: 'nutrition_message' },
  ];
  const ofCompany = [
    'crm_lead',
    'crm_client_message',
    'crm_client_activity',
    'crm_client_replied',
    'crm_reply_draft',
    'helpdesk_ticket',
    'accountant_request',
    'sign_signed',
    'sign_declined',
    'invoice_pending',
    'devis_confirmed',
    'leave_reviewed',
  ];
  return [
    ...personal.map((payload) => ({ ...payload, recipientUserId: userId })),
    ...ofCompany.map((type) => ({ type, adminNotif: true })),
  ];
}
