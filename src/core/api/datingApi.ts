import { formEncoded, onlyGiven, percentEncoded, withQuery } from './query';
import type {
  DatingCard,
  DatingFilters,
  DatingProfileChange,
  DatingProfileRecord,
  DatingProfileView,
  DatingRequestRecord,
  DatingRoomStatus,
  DatingVignette,
} from './records/dating';
import type { CompatibleMember } from './records/rooms';
import { json, request } from './request';

function filterQuery(filters: DatingFilters): string {
  const { minAge, maxAge, maxDistanceKm, religions, smokerOk, hobbies, intents } = filters;
  return formEncoded({
    ...onlyGiven({ minAge, maxAge, maxDistanceKm, religions: religions?.join(',') }),
    smokerOk,
    ...onlyGiven({ hobbies: hobbies?.join(','), intents: intents?.join(',') }),
  });
}

/** As many ids as any server takes in an address. */
const PORTION = 500;

/** One request after the other, so that the room's messages don't wait behind them. */
async function inPortions<Row>(
  userIds: readonly number[],
  ask: (portion: readonly number[]) => Promise<readonly Row[]>,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (let start = 0; start < userIds.length; start += PORTION) {
    rows.push(...(await ask(userIds.slice(start, start + PORTION))));
  }
  return rows;
}

export const datingApi = {
  mine: (token: string) =>
    request<{ profile: DatingProfileRecord | null; hasDateOfBirth: boolean }>('/dating/profile/mine', {}, token),
  saveProfile: (token: string, profile: DatingProfileChange) =>
    request<{ profile?: DatingProfileRecord }>('/dating/profile', json('PUT', profile), token),
  discover: (token: string, filters: DatingFilters = {}) =>
    request<{ profiles: DatingCard[] }>(withQuery('/dating/discover', filterQuery(filters)), {}, token),
  sendRequest: (token: string, targetUserId: number) =>
    request<{ status: string }>('/dating/request', json('POST', { targetUserId }), token),
  pendingRequests: (token: string) =>
    request<{ requests: DatingRequestRecord[] }>('/dating/requests/pending', {}, token),
  respond: (token: string, requestId: number, accept: boolean) =>
    request<{ dmRoomId?: number }>('/dating/respond', json('POST', { requestId, accept }), token),
  roomStatus: (token: string, dmRoomId: number) =>
    request<DatingRoomStatus>(`/dating/room-status/${dmRoomId}`, {}, token),
  confirmMeeting: (token: string, dmRoomId: number) =>
    request<{ bothConfirmed: boolean }>('/dating/confirm-meeting', json('POST', { dmRoomId }), token),
  review: (token: string, dmRoomId: number, rating: number, comment?: string) =>
    request('/dating/review', json('POST', { dmRoomId, rating, comment }), token),
  myReviews: (token: string) => request('/dating/reviews/mine', {}, token),
  compatMap: async (token: string, userIds: readonly number[]) => ({
    compatible: await inPortions(userIds, async (portion) => {
      const path = `/dating/compat-map?${percentEncoded({ userIds: portion })}`;
      return (await request<{ compatible: CompatibleMember[] }>(path, {}, token)).compatible;
    }),
  }),
  viewProfile: (token: string, userId: number) =>
    request<DatingProfileView>(`/dating/profile/${userId}`, {}, token),
  roomVignettes: async (token: string, userIds: readonly number[]) => ({
    profiles: await inPortions(userIds, async (portion) => {
      const path = `/dating/room-vignettes?${percentEncoded({ userIds: portion })}`;
      return (await request<{ profiles: DatingVignette[] }>(path, {}, token)).profiles;
    }),
  }),
};
