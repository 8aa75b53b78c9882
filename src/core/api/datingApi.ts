/*
 * Gathers the dating requests, from profile and discovery through requests and answers to meeting
 * and review, and passes `request` a shape for nearly all the answers that are read. An accepted
 * request can yield a `dmRoomId`, which the room status, the confirmation and the review then
 * take. The two lookups for many users split their ids into portions and join the rows again.
 */
import { formEncoded, onlyGiven, percentEncoded, withQuery } from './query';
import {
  DatingCard,
  type DatingFilters,
  type DatingProfileChange,
  DatingProfileRecord,
  DatingProfileView,
  DatingRequestRecord,
  DatingRoomStatus,
  DatingVignette,
} from './records/dating';
import { CompatibleMember } from './records/rooms';
import { json, request } from './request';
import { flag, id, list, optional, orNull, record, text } from './shapes';

/**
 * Turns the filters into a query string, with lists joined by commas: hobbies `['a', 'b']` become
 * `a,b`. `smokerOk` is handed over outside `onlyGiven`, unlike the other filters, so its absence
 * is left to `formEncoded`.
 */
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
  // With 1200 ids the starts are 0, 500 and 1000, and the last slice holds 200. An empty list asks
  // nothing and gives an empty array.
  for (let start = 0; start < userIds.length; start += PORTION) {
    // Awaiting here keeps a single portion under way and the rows in the order of the portions. If
    // one portion fails, the whole call rejects and the rows gathered so far are dropped.
    rows.push(...(await ask(userIds.slice(start, start + PORTION))));
  }
  return rows;
}

export const datingApi = {
  mine: (token: string) =>
    request('/dating/profile/mine', {}, token, record({ profile: orNull(DatingProfileRecord), hasDateOfBirth: flag })),
  // The profile is `optional` in this answer but `orNull` in `mine`, so the two shapes aren't
  // interchangeable.
  saveProfile: (token: string, profile: DatingProfileChange) =>
    request('/dating/profile', json('PUT', profile), token, record({ profile: optional(DatingProfileRecord) })),
  discover: (token: string, filters: DatingFilters = {}) =>
    request(withQuery('/dating/discover', filterQuery(filters)), {}, token, record({ profiles: list(DatingCard) })),
  sendRequest: (token: string, targetUserId: number) =>
    request('/dating/request', json('POST', { targetUserId }), token, record({ status: text })),
  pendingRequests: (token: string) =>
    request('/dating/requests/pending', {}, token, record({ requests: list(DatingRequestRecord) })),
  respond: (token: string, requestId: number, accept: boolean) =>
    request('/dating/respond', json('POST', { requestId, accept }), token, record({ dmRoomId: optional(id) })),
  roomStatus: (token: string, dmRoomId: number) =>
    request(`/dating/room-status/${dmRoomId}`, {}, token, DatingRoomStatus),
  confirmMeeting: (token: string, dmRoomId: number) =>
    request('/dating/confirm-meeting', json('POST', { dmRoomId }), token, record({ bothConfirmed: flag })),
  review: (token: string, dmRoomId: number, rating: number, comment?: string) =>
    request('/dating/review', json('POST', { dmRoomId, rating, comment }), token),
  myReviews: (token: string) => request('/dating/reviews/mine', {}, token),
  // Returns the joined rows under `compatible`, the same field each portion answers with, so
  // callers don't notice the splitting.
  compatMap: async (token: string, userIds: readonly number[]) => ({
    compatible: await inPortions(userIds, async (portion) => {
      const path = `/dating/compat-map?${percentEncoded({ userIds: portion })}`;
      return (await request(path, {}, token, record({ compatible: list(CompatibleMember) }))).compatible;
    }),
  }),
  viewProfile: (token: string, userId: number) => request(`/dating/profile/${userId}`, {}, token, DatingProfileView),
  roomVignettes: async (token: string, userIds: readonly number[]) => ({
    profiles: await inPortions(userIds, async (portion) => {
      const path = `/dating/room-vignettes?${percentEncoded({ userIds: portion })}`;
      return (await request(path, {}, token, record({ profiles: list(DatingVignette) }))).profiles;
    }),
  }),
};
