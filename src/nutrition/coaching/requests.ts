import { json, request, segment } from '@/core/api/request';
import { flag, list, maybe, optional, record, text } from '@/core/api/shapes';
import { formWithVoice, upload } from '../shared/upload';
import {
  CoachApplication,
  type CoachChatFields,
  CoachChatMessage,
  CoachInfo,
  CoachPrivacy,
  CoachProfile,
  CoachRating,
  CoachReport,
  OwnCoachProfile,
} from './records';

const MESSAGES = '/nutrition/messages';

const COACH = '/nutrition/coach';

const PUBLIC_COACHES = '/public/mini-apps/nutrition/coaches';

export const coachChat = {
  getMessages: (token: string) => request(MESSAGES, {}, token, record({ messages: optional(list(CoachChatMessage)) })),
  initChat: (token: string) =>
    request(`${MESSAGES}/init`, { method: 'POST' }, token, record({ welcome: maybe(CoachChatMessage) })),
  sendMessage: (token: string, message: CoachChatFields) =>
    request(MESSAGES, json('POST', message), token, record({ message: optional(CoachChatMessage) })),
  async transcribeChat(token: string, uri: string) {
    return upload(`${MESSAGES}/transcribe`, token, await formWithVoice(uri), record({ transcript: optional(text) }));
  },
  getUnreadCount: (token: string) => request(`${MESSAGES}/unread-count`, {}, token),
  dailyCheck: (token: string) =>
    request(
      `${MESSAGES}/daily-check`,
      { method: 'POST' },
      token,
      record({ message: maybe(CoachChatMessage), already_done: optional(flag) }),
    ),
};

/** The user's side of the link with a human coach. */
export const clientOfCoach = {
  getCoachReports: (token: string) =>
    request('/nutrition/coach-reports', {}, token, record({ reports: optional(list(CoachReport)) })),
  markCoachReportRead: (token: string, reportId: number) =>
    request(`/nutrition/coach-reports/${segment(reportId)}/read`, { method: 'PATCH' }, token),
  getPrivacy: (token: string) => request('/nutrition/privacy', {}, token, CoachPrivacy),
  updatePrivacy: (token: string, fields: Partial<CoachPrivacy>) =>
    request('/nutrition/privacy', json('PATCH', fields), token, CoachPrivacy),
  generateCoachInvite: (token: string) =>
    request('/nutrition/coach-invite', { method: 'POST' }, token, record({ link: text })),
  redeemCoachInvite: (token: string, inviteToken: string) =>
    request('/nutrition/redeem-invite', json('POST', { token: inviteToken }), token),
  getPublicCoach: (coachUserId: number) =>
    request(`${PUBLIC_COACHES}/${segment(coachUserId)}`, {}, null, record({ coach: optional(CoachProfile) })),
  listCoaches: () => request(`${PUBLIC_COACHES}?limit=20`, {}, null, record({ coaches: optional(list(CoachProfile)) })),
  getMyCoachInfo: (token: string) => request(`${COACH}/info`, {}, token, CoachInfo),
  /** Mind the order: the coach comes before the token. */
  subscribeToCoach: (coachUserId: number, token: string) =>
    request(`${COACH}/subscribe/${segment(coachUserId)}`, { method: 'POST' }, token),
  revokeCoach: (token: string) => request(COACH, { method: 'DELETE' }, token),
  /** Null while the user has not rated this coach. */
  async getCoachRating(token: string, coachUserId: number): Promise<CoachRating | null> {
    const answer = await request(`${COACH}/rating/${segment(coachUserId)}`, {}, token, CoachRating);
    return answer?.rating ? answer : null;
  },
  saveCoachRating: (token: string, coachUserId: number, rating: number, comment?: string) =>
    request(`${COACH}/rating/${segment(coachUserId)}`, json('POST', { rating, comment }), token),
  reportCoach: (token: string, report: { reason: string; details?: string }) =>
    request('/nutrition/report-coach', json('POST', report), token),
};

/** The coach's own side. */
export const coachOffice = {
  getMyCoachProfile: (token: string) =>
    request(`${COACH}/my-profile`, {}, token, record({ profile: optional(OwnCoachProfile) })),
  updateCoachProfile: (token: string, fields: OwnCoachProfile) =>
    request(`${COACH}/profile`, json('PUT', fields), token),
  improveCoachBio: (token: string, bio: string) =>
    request(`${COACH}/improve-bio`, json('POST', { bio }), token, record({ improved: optional(text) })),
  /** Mind the order: the price comes before the token. */
  patchCoachPrice: (monthlyPriceEur: number, token: string) =>
    request(`${COACH}/price`, json('PATCH', { monthly_price_eur: monthlyPriceEur }), token),
};

/** How a user becomes a coach. */
export const coachApplication = {
  acceptCoachTerms: (token: string, textSha256: string) =>
    request('/nutrition/cgv/accept', json('POST', { cgv_type: 'coach', text_sha256: textSha256 }), token),
  applyAsCoach: (token: string, form: FormData) => upload(`${COACH}/apply`, token, form),
  getMyApplication: (token: string) =>
    request(`${COACH}/application-status`, {}, token, record({ application: maybe(CoachApplication) })),
  sendApplicationDocument: (token: string, form: FormData) =>
    request(`${COACH}/application-documents`, { method: 'PATCH', body: form }, token),
};
