/*
 * Builds the service calls around a human or chat coach: the conversation, the client's side, the
 * coach's own side and the application to become one. The functions keep no state. Each puts
 * together a path, options and mostly a token, and hands them to `request`, or to `upload` for
 * voice and the application form. No runtime shape is passed, so the answer types in angle
 * brackets exist at compile time only, and a caller has to cope with an optional field that is
 * missing.
 */
import type {
  CoachApplication,
  CoachChatFields,
  CoachChatMessage,
  CoachInfo,
  CoachPrivacy,
  CoachProfile,
  OwnCoachProfile,
  CoachRating,
  CoachReport,
} from '../records/coaching';
import { json, request, segment } from '../request';
import { formWithVoice, upload } from './upload';

const MESSAGES = '/nutrition/messages';
const COACH = '/nutrition/coach';
/**
 * Base of the two calls that send no token.
 */
const PUBLIC_COACHES = '/public/mini-apps/nutrition/coaches';

export const coachChat = {
  getMessages: (token: string) => request<{ messages?: CoachChatMessage[] }>(MESSAGES, {}, token),
  initChat: (token: string) =>
    request<{ welcome?: CoachChatMessage | null }>(`${MESSAGES}/init`, { method: 'POST' }, token),
  sendMessage: (token: string, message: CoachChatFields) =>
    request<{ message?: CoachChatMessage }>(MESSAGES, json('POST', message), token),
  // The form is finished before `upload` is called, so a failure in `formWithVoice` rejects this
  // promise and nothing is sent.
  async transcribeChat(token: string, uri: string) {
    return upload<{ transcript?: string }>(`${MESSAGES}/transcribe`, token, await formWithVoice(uri));
  },
  getUnreadCount: (token: string) => request(`${MESSAGES}/unread-count`, {}, token),
  // `message` can be null as well as missing, so test the message itself before showing it.
  dailyCheck: (token: string) =>
    request<{ message?: CoachChatMessage | null; already_done?: boolean }>(
      `${MESSAGES}/daily-check`,
      { method: 'POST' },
      token,
    ),
};

/** The user's side of the link with a human coach. */
export const clientOfCoach = {
  getCoachReports: (token: string) => request<{ reports?: CoachReport[] }>('/nutrition/coach-reports', {}, token),
  markCoachReportRead: (token: string, reportId: number) =>
    request(`/nutrition/coach-reports/${segment(reportId)}/read`, { method: 'PATCH' }, token),
  getPrivacy: (token: string) => request<CoachPrivacy>('/nutrition/privacy', {}, token),
  updatePrivacy: (token: string, fields: Partial<CoachPrivacy>) =>
    request<CoachPrivacy>('/nutrition/privacy', json('PATCH', fields), token),
  generateCoachInvite: (token: string) =>
    request<{ link: string }>('/nutrition/coach-invite', { method: 'POST' }, token),
  // Two different tokens, both plain strings, so the compiler does not notice a swap: `token`
  // signs the request, `inviteToken` travels in the body under the name `token`.
  redeemCoachInvite: (token: string, inviteToken: string) =>
    request('/nutrition/redeem-invite', json('POST', { token: inviteToken }), token),
  getPublicCoach: (coachUserId: number) =>
    request<{ coach?: CoachProfile }>(`${PUBLIC_COACHES}/${segment(coachUserId)}`),
  // The limit is fixed at 20 and no offset is sent, so callers cannot page further from here.
  listCoaches: () => request<{ coaches?: CoachProfile[] }>(`${PUBLIC_COACHES}?limit=20`),
  getMyCoachInfo: (token: string) => request<CoachInfo | null>(`${COACH}/info`, {}, token),
  /** Mind the order: the coach comes before the token. */
  subscribeToCoach: (coachUserId: number, token: string) =>
    request(`${COACH}/subscribe/${segment(coachUserId)}`, { method: 'POST' }, token),
  // Names no coach: the token alone tells whose link is to end.
  revokeCoach: (token: string) => request(COACH, { method: 'DELETE' }, token),
  /** Null while the user has not rated this coach. */
  async getCoachRating(token: string, coachUserId: number): Promise<CoachRating | null> {
    const answer = await request<CoachRating | null>(`${COACH}/rating/${segment(coachUserId)}`, {}, token);
    // A null answer, a missing rating and a rating of 0 all come out as null; `{ rating: 4 }` is
    // returned whole, with its other fields.
    return answer?.rating ? answer : null;
  },
  // The rating is sent unchecked. Keep it above 0, since `getCoachRating` reads a 0 as not rated.
  saveCoachRating: (token: string, coachUserId: number, rating: number, comment?: string) =>
    request(`${COACH}/rating/${segment(coachUserId)}`, json('POST', { rating, comment }), token),
  reportCoach: (token: string, report: { reason: string; details?: string }) =>
    request('/nutrition/report-coach', json('POST', report), token),
};

/** The coach's own side. */
export const coachOffice = {
  getMyCoachProfile: (token: string) => request<{ profile?: OwnCoachProfile }>(`${COACH}/my-profile`, {}, token),
  updateCoachProfile: (token: string, fields: OwnCoachProfile) =>
    request(`${COACH}/profile`, json('PUT', fields), token),
  // Hands back a suggestion and changes no local state; `improved` may be missing, so keep the old
  // text at hand.
  improveCoachBio: (token: string, bio: string) =>
    request<{ improved?: string }>(`${COACH}/improve-bio`, json('POST', { bio }), token),
  /** Mind the order: the price comes before the token. */
  patchCoachPrice: (monthlyPriceEur: number, token: string) =>
    request(`${COACH}/price`, json('PATCH', { monthly_price_eur: monthlyPriceEur }), token),
};

/** How a user becomes a coach. */
export const coachApplication = {
  acceptCoachTerms: (token: string, textSha256: string) =>
    request('/nutrition/cgv/accept', json('POST', { cgv_type: 'coach', text_sha256: textSha256 }), token),
  applyAsCoach: (token: string, form: FormData) => upload(`${COACH}/apply`, token, form),
  // Asks the same path as `getCoachApplicationStatus` in tracking.ts, but without a shape for the
  // answer.
  getMyApplication: (token: string) =>
    request<{ application?: CoachApplication | null }>(`${COACH}/application-status`, {}, token),
  // The form is the body itself and does not pass through `json`, because a multipart body needs
  // the boundary that the HTTP client writes.
  sendApplicationDocument: (token: string, form: FormData) =>
    request(`${COACH}/application-documents`, { method: 'PATCH', body: form }, token),
};
