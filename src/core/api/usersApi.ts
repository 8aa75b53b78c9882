import { formEncoded, onlyGiven } from './query';
import type { UserSearchResult } from './records/people';
import type { ForwardTargets } from './records/rooms';
import { json, request } from './request';

export const usersApi = {
  report: (token: string, userId: number, reason: string, roomId?: number) =>
    request(`/users/${userId}/report`, json('POST', { reason, roomId }), token),
  search: (
    token: string,
    q: string,
    { filterDm, filterRoom }: { filterDm?: boolean; filterRoom?: boolean } = {},
  ) =>
    request<{ users: UserSearchResult[] }>(
      `/users/search?${formEncoded({ q, ...onlyGiven({ filterDm, filterRoom }) })}`,
      {},
      token,
    ),
  shareContact: (token: string, userId: number, targets: ForwardTargets) =>
    request<{ shared: number }>(`/users/${userId}/share-contact`, json('POST', targets), token),
};
