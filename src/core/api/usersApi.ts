import { formEncoded, onlyGiven } from './query';
import { UserSearchResult } from './records/people';
import type { ForwardTargets } from './records/rooms';
import { json, request } from './request';
import { list, number, record } from './shapes';

export const usersApi = {
  report: (token: string, userId: number, reason: string, roomId?: number) =>
    request(`/users/${userId}/report`, json('POST', { reason, roomId }), token),
  search: (token: string, q: string, { filterDm, filterRoom }: { filterDm?: boolean; filterRoom?: boolean } = {}) =>
    request(
      `/users/search?${formEncoded({ q, ...onlyGiven({ filterDm, filterRoom }) })}`,
      {},
      token,
      record({ users: list(UserSearchResult) }),
    ),
  shareContact: (token: string, userId: number, targets: ForwardTargets) =>
    request(`/users/${userId}/share-contact`, json('POST', targets), token, record({ shared: number })),
};
