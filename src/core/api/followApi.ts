/*
 * Handles following from the request to its end, and reads the user's own relations or the one to
 * another user. The ids differ in role: asking and unfollowing name the owner who is followed,
 * while removing names the follower.
 */
import type { FollowLounge, FollowRelation, FollowRequest } from './records/people';
import { json, request } from './request';

export const followApi = {
  mine: (token: string) => request<FollowLounge>('/follow/mine', {}, token),
  profile: (token: string, userId: number) => request<FollowRelation>(`/follow/${userId}`, {}, token),
  /** Answers "pending", "already_pending", "already_following" or another status. */
  request: (token: string, ownerId: number) =>
    request<{ status: string }>('/follow/request', json('POST', { ownerId }), token),
  pendingRequests: (token: string) =>
    request<{ requests: FollowRequest[] }>('/follow/requests/pending', {}, token),
  // Takes the id of the request, as found through `pendingRequests`, not the id of the person who
  // asked.
  respond: (token: string, requestId: number, accept: boolean) =>
    request('/follow/respond', json('POST', { requestId, accept }), token),
  unfollow: (token: string, ownerId: number) => request('/follow/unfollow', json('POST', { ownerId }), token),
  removeFollower: (token: string, followerId: number) =>
    request('/follow/remove', json('POST', { followerId }), token),
  followers: (token: string) => request('/follow/followers/mine', {}, token),
  setPaused: (token: string, paused: boolean) => request('/follow/pause', json('PATCH', { paused }), token),
};
