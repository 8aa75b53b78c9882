/*
 * Turns the payload of a tapped notification and the state of the app into a list of steps,
 * without carrying them out. `notificationSteps` first settles whether to wait or to change
 * account, and only then asks `destinations` for screens. That one looks the type up in three
 * tables: personal, company and team. Nothing here keeps state, so the same payload can be asked
 * about again once the app has moved on.
 */
import type { SignedInRoutes } from '@/core/navigation/routes';
import { parseIncomingCallData, positiveId, type IncomingCallData, type PushPayload, textOr } from './payload';

type Routes = SignedInRoutes;

/** A screen with what it is opened with. */
export type Destination = {
  /**
   * Gives one tuple per route, and the index below joins them into a union. A route whose
   * parameters may be undefined can be opened by its name alone, as in ['Tasks'], while any other
   * must bring them.
   */
  [Name in keyof Routes]: undefined extends Routes[Name] ? [Name, Routes[Name]?] : [Name, Routes[Name]];
}[keyof Routes];

/** Where the app stands when a notification is tapped. */
export interface AppState {
  isNavigationReady: boolean;
  focusedRoute?: string;
  /** Null outside the account session; without a user, somebody has to sign in or unlock first. */
  account: { userId: number | null; isPro: boolean } | null;
}

/**
 * Each form has one key of its own, and `in` checks on that key tell them apart.
 */
export type Step = { wait: true } | { switchTo: number | 'pro' } | { open: Destination };

/**
 * Numeric text is refused, as are NaN and the infinities: 3 passes, '3' doesn't.
 */
const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);

/**
 * `autoAccept` is left out altogether when it isn't given, while an explicit false is passed on.
 */
export const incomingCall = ({ callId, callerId, callerName }: IncomingCallData, autoAccept?: boolean): Destination => [
  'Call',
  {
    role: 'callee',
    callId,
    otherUserId: callerId,
    otherDisplayName: callerName,
    ...(autoAccept === undefined ? {} : { autoAccept }),
  },
];

/**
 * Both ids must be numbers. Otherwise the list is empty, and `destinations` goes on to the other
 * tables.
 */
function privateChat({ dmRoomId, otherUserId }: PushPayload, otherDisplayName: string | null): Destination[] {
  return isNumber(dmRoomId) && isNumber(otherUserId) ? [['DmChat', { dmRoomId, otherUserId, otherDisplayName }]] : [];
}

function room({ roomId, flightNumber, flightDate }: PushPayload, contextType?: string): Destination[] {
  if (!isNumber(roomId) || typeof flightNumber !== 'string' || typeof flightDate !== 'string') return [];
  // Without a `contextType` the spread adds no key, so `flight_status` opens the room with just
  // its three fields.
  return [['Room', { roomId, flightNumber, flightDate, ...(contextType && { contextType }) }]];
}

/** Nothing where the payload lacks what the screen needs. */
const personal: Record<string, (payload: PushPayload) => Destination[]> = {
  dm_message: (payload) => privateChat(payload, textOr(payload.otherDisplayName, null)),
  dm_request: () => [['Discussions']],
  group_message: ({ groupId, groupName }) =>
    isNumber(groupId) ? [['GroupChat', { groupId, groupName: textOr(groupName, '') }]] : [],
  flight_status: (payload) => room(payload),
  follow_request: () => [['FollowMe']],
  follow_accepted: ({ ownerId }) =>
    isNumber(ownerId) ? [['UserProfile', { userId: ownerId, displayName: null, avatarUrl: null }]] : [],
  follow_post: (payload) => room(payload, 'personal'),
  business_post: (payload) => room(payload, 'business'),
  dating_request: () => [['DatingRequests']],
  dating_matched: (payload) => privateChat(payload, null),
  dating_meeting_confirmed: (payload) => privateChat(payload, null),
  dating_review: () => [['DatingProfile']],
};

const deal = (refId: number | null): Destination =>
  refId === null ? ['CrmList'] : ['CrmDealDetail', { dealId: refId, dealTitle: '' }];
const ticket = (refId: number | null): Destination =>
  refId === null ? ['HelpdeskList'] : ['HelpdeskTicket', { ticketId: refId, subject: '' }];

/**
 * The entries get `refId` as a number or null. Deals and tickets open their list on null, and the
 * others open a list whatever the id.
 */
const ofCompany: Record<string, (refId: number | null) => Destination> = {
  crm_lead: deal,
  crm_client_message: deal,
  crm_client_activity: deal,
  crm_client_replied: deal,
  crm_reply_draft: deal,
  helpdesk_ticket: ticket,
  accountant_request: ticket,
  sign_signed: () => ['SignList'],
  sign_declined: () => ['SignList'],
  invoice_pending: () => ['InvoicesList'],
  devis_confirmed: () => ['DevisList'],
  leave_reviewed: () => ['AttendanceLeaves'],
};

/**
 * These types don't depend on the kind of account: a personal one opens the screen alone, and a
 * company notification puts BusinessApps before it.
 */
const ofTeam: Record<string, Destination> = { task_assigned: ['Tasks'], nutrition_message: ['NutritionChat'] };

/** The type comes from outside and may be any text, "constructor" too. */
const entry = <Value>(table: Record<string, Value>, type: string): Value | undefined =>
  Object.hasOwn(table, type) ? table[type] : undefined;

function destinations(payload: PushPayload, focusedRoute: string | undefined): Destination[] {
  const { type, adminNotif, refId } = payload;
  // Calls are settled before any table is read. One that can't be parsed, or that arrives while
  // the Call screen has the focus, opens nothing, even with `adminNotif` set, instead of falling
  // back to BusinessApps.
  if (type === 'incoming_call') {
    const call = parseIncomingCallData(payload);
    return call && focusedRoute !== 'Call' ? [incomingCall(call)] : [];
  }
  // An empty result counts as nothing found, not as the answer. A `dm_message` without usable ids
  // but with `adminNotif: true` therefore still ends at BusinessApps.
  const found = entry(personal, type)?.(payload) ?? [];
  if (found.length > 0) return found;
  const last = entry(ofTeam, type);
  if (adminNotif !== true) return last ? [last] : [];
  const business = entry(ofCompany, type);
  if (business) return [business(isNumber(refId) ? refId : null)];
  // The order matters, since the steps are carried out one after the other: BusinessApps opens
  // first, then the team's screen.
  return last ? [['BusinessApps'], last] : [['BusinessApps']];
}

/** Everything that a tapped notification does. After a change of account, ask again. */
export function notificationSteps(payload: PushPayload, { isNavigationReady, focusedRoute, account }: AppState): Step[] {
  // A null `account` doesn't wait here. It also skips both switches below and goes straight to the
  // screens.
  if (!isNavigationReady || (account && account.userId === null)) return [{ wait: true }];
  const recipient = positiveId(payload.recipientUserId);
  // A named recipient outranks `adminNotif`. With user 7 active, recipient 42 gives only {
  // switchTo: 42 }, and recipient 7 stays even if the account isn't pro. The screens are left out,
  // because they are worked out anew once the account has changed.
  if (account && recipient !== null && recipient !== account.userId) return [{ switchTo: recipient }];
  if (account && recipient === null && payload.adminNotif === true && !account.isPro) return [{ switchTo: 'pro' }];
  return destinations(payload, focusedRoute).map((open) => ({ open }));
}
