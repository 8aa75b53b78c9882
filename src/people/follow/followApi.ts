import { json, request } from '@/core/api/request';
import { list, record, text } from '@/core/api/shapes';
import { FollowLounge, FollowRelation, FollowRequest } from './records';

export const followApi = {
  mine: (token: string) => request('/follow/mine', {}, token, FollowLounge),
  profile: (token: string, userId: number) => request(`/follow/${userId}`, {}, token, FollowRelation),
  /** Answers "pending", "already_pending", "already_following" or another status. */
  request: (token: string, ownerId: number) =>
    request('/follow/request', json('POST', { ownerId }), token, record({ status: text })),
  pendingRequests: (token: string) =>
    request('/follow/requests/pending', {}, token, record({ requests: list(FollowRequest) })),
  respond: (token: string, requestId: number, accept: boolean) =>
    request('/follow/respond', json('POST', { requestId, accept }), token),
  unfollow: (token: string, ownerId: number) => request('/follow/unfollow', json('POST', { ownerId }), token),
  removeFollower: (token: string, followerId: number) => request('/follow/remove', json('POST', { followerId }), token),
  followers: (token: string) => request('/follow/followers/mine', {}, token),
  setPaused: (token: string, paused: boolean) => request('/follow/pause', json('PATCH', { paused }), token),
};
