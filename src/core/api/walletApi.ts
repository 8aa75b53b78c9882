import type { NewWalletDocument, WalletDocument } from './records/people';
import { json, request } from './request';

export const walletApi = {
  list: (token: string) => request<{ documents: WalletDocument[] }>('/wallet', {}, token),
  add: (token: string, item: NewWalletDocument) => request('/wallet', json('POST', item), token),
  remove: (token: string, itemId: number) => request(`/wallet/${itemId}`, { method: 'DELETE' }, token),
};
