import { json, request } from '@/core/api/request';
import { list, record } from '@/core/api/shapes';
import { type NewWalletDocument, WalletDocument } from './records';

export const walletApi = {
  list: (token: string) => request('/wallet', {}, token, record({ documents: list(WalletDocument) })),
  add: (token: string, item: NewWalletDocument) => request('/wallet', json('POST', item), token),
  remove: (token: string, itemId: number) => request(`/wallet/${itemId}`, { method: 'DELETE' }, token),
};
