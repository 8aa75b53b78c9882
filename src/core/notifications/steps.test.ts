/*
 * Checks which steps a payload and an app state lead to, as plain data without any real navigation
 * or change of account. The first two tables give the screens for a personal account and for a pro
 * one, and the last covers waiting, switching and staying. Each row names only what differs from
 * the signed-in state or the basic payload.
 */
import { type AppState, notificationSteps } from './steps';

/**
 * The ids 7 and 100 come back below as `recipientUserId`, where a match with the account keeps the
 * tap from turning into a `switchTo` step.
 */
const PERSONAL = { userId: 7, isPro: false };
const PRO = { userId: 100, isPro: true };
const signedIn: AppState = { isNavigationReady: true, focusedRoute: 'Rooms', account: PERSONAL };

/**
 * These ids are numbers on purpose: the row that turns `dmRoomId` into the text '3' expects no
 * screen at all.
 */
const chat = { dmRoomId: 3, otherUserId: 9 };
const place = { roomId: 4, flightNumber: 'LY386', flightDate: '2026-06-01' };
/**
 * The payload carries `callId` as the text '12', and the screen must get the number 12. The
 * caller's id and name arrive there as those of the other user.
 */
const call = { type: 'incoming_call', callId: '12', callerId: 9, callerName: 'Léa' };
const callScreen = ['Call', { role: 'callee', callId: 12, otherUserId: 9, otherDisplayName: 'Léa' }];

test.each<[string, object, unknown[]]>([
  ['dm_message', { ...chat, otherDisplayName: 'Léa' }, [['DmChat', { ...chat, otherDisplayName: 'Léa' }]]],
  ['dm_message', chat, [['DmChat', { ...chat, otherDisplayName: null }]]],
  ['dm_message', { ...chat, dmRoomId: '3' }, []],
  ['dm_message', { adminNotif: true }, [['BusinessApps']]],
  ['dm_request', {}, [['Discussions']]],
  ['group_message', { groupId: 5 }, [['GroupChat', { groupId: 5, groupName: '' }]]],
  ['flight_status', place, [['Room', place]]],
  ['follow_request', {}, [['FollowMe']]],
  ['follow_accepted', { ownerId: 9 }, [['UserProfile', { userId: 9, displayName: null, avatarUrl: null }]]],
  ['follow_post', place, [['Room', { ...place, contextType: 'personal' }]]],
  ['business_post', place, [['Room', { ...place, contextType: 'business' }]]],
  ['dating_request', {}, [['DatingRequests']]],
  ['dating_matched', { ...chat, otherDisplayName: 'Léa' }, [['DmChat', { ...chat, otherDisplayName: null }]]],
  ['dating_meeting_confirmed', chat, [['DmChat', { ...chat, otherDisplayName: null }]]],
  ['dating_review', {}, [['DatingProfile']]],
  ['incoming_call', call, [callScreen]],
  ['incoming_call', { ...call, callId: '12.5', adminNotif: true }, []],
  ['crm_lead', { refId: 12 }, []],
  ['task_assigned', {}, [['Tasks']]],
  ['nutrition_message', {}, [['NutritionChat']]],
  ['constructor', {}, []],
])('%s %j opens %j', (type, fields, places) => {
  // The company's news are for whoever holds the pro account.
  const account = 'adminNotif' in fields ? PRO : PERSONAL;
  // With PERSONAL, a row with `adminNotif: true` would end in a single step to 'pro' and never
  // show its screens.
  const steps = notificationSteps({ ...fields, type }, { ...signedIn, account });
  expect(steps).toEqual(places.map((open) => ({ open })));
});

// A numeric `refId` opens the one record. Without it, or with the text '12', the list opens
// instead. An unknown type still leads to BusinessApps, and `task_assigned` expects two steps in
// this very order.
test.each<[string, object, unknown[]]>([
  ['crm_lead', { refId: 12 }, [['CrmDealDetail', { dealId: 12, dealTitle: '' }]]],
  ['crm_reply_draft', { refId: '12' }, [['CrmList']]],
  ['helpdesk_ticket', { refId: 3 }, [['HelpdeskTicket', { ticketId: 3, subject: '' }]]],
  ['accountant_request', {}, [['HelpdeskList']]],
  ['sign_declined', {}, [['SignList']]],
  ['invoice_pending', {}, [['InvoicesList']]],
  ['devis_confirmed', {}, [['DevisList']]],
  ['leave_reviewed', { recipientUserId: 100 }, [['AttendanceLeaves']]],
  ['task_assigned', {}, [['BusinessApps'], ['Tasks']]],
  ['something_new', {}, [['BusinessApps']]],
])('a company hears of %s %j', (type, fields, places) => {
  const payload = { ...fields, type, adminNotif: true };
  expect(notificationSteps(payload, { ...signedIn, account: PRO })).toEqual(places.map((open) => ({ open })));
});

/**
 * The basic payload for the table below. A row with a `type` of its own, such as the call,
 * replaces this one, because its fields are spread later.
 */
const request = { type: 'dm_request' };
test.each<[string, object, Partial<AppState>, unknown]>([
  ['waits for the screens', request, { isNavigationReady: false }, { wait: true }],
  ['waits for somebody to unlock', request, { account: { userId: null, isPro: false } }, { wait: true }],
  ['goes to its recipient', { recipientUserId: ' 42 ' }, {}, { switchTo: 42 }],
  ['stays with its recipient', { recipientUserId: 7, adminNotif: true }, {}, { open: ['Discussions'] }],
  ['ignores a recipient that is no id', { recipientUserId: '4.2' }, {}, { open: ['Discussions'] }],
  ['goes to the company', { adminNotif: true }, {}, { switchTo: 'pro' }],
  ['leaves a running call alone', call, { focusedRoute: 'Call' }, undefined],
])('a tap %s', (_, fields, state, step) => {
  // A row whose step is undefined expects an empty list, which means that the tap does nothing.
  expect(notificationSteps({ ...request, ...fields }, { ...signedIn, ...state })).toEqual(step ? [step] : []);
});
