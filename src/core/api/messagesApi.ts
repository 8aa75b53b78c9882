import { onlyGiven, percentEncoded } from './query';
import type { ChatMessage, ConversationType, MessageType } from './records/chat';
import type { ForwardTargetDm, ForwardTargetRoom, ForwardTargets } from './records/rooms';
import { json, request } from './request';

/** Messages and comments arrive as they are: the chat reads them itself, also when they come over the socket. */
export const messagesApi = {
  history: (
    token: string,
    roomId: number,
    roomType: ConversationType = 'flight',
    limit = 50,
    page: { before?: number; after?: number } = {},
  ) => {
    const cursors = onlyGiven({ before: page.before, after: page.after });
    return request<{ messages: unknown[] }>(
      `/messages?${percentEncoded({ roomType, roomId, limit, ...cursors })}`,
      {},
      token,
    );
  },
  report: (token: string, messageId: number, reason: string) =>
    request(`/messages/${messageId}/report`, json('POST', { reason }), token),
  activeSignals: (token: string, roomId: number) =>
    request<{ signals: ChatMessage[] }>(`/messages/signals/active?roomId=${roomId}`, {}, token),
  comments: (token: string, messageId: number) =>
    request<{ comments: unknown[] }>(`/messages/${messageId}/comments`, {}, token),
  translate: (token: string, messageId: number) =>
    request<{ translatedText: string; detectedLanguage: string }>(
      `/messages/${messageId}/translate`,
      { method: 'POST' },
      token,
    ),
  mute: (token: string, roomId: number, roomType: ConversationType, muted: boolean) =>
    request('/messages/mute', json('POST', { roomId, roomType, muted }), token),
  archive: (token: string, roomId: number, roomType: ConversationType, archived: boolean) =>
    request('/messages/archive', json('POST', { roomId, roomType, archived }), token),
  photos: (
    token: string,
    roomId: number,
    roomType: ConversationType = 'flight',
    types: readonly MessageType[] = ['image'],
  ) =>
    request<{ photos: ChatMessage[] }>(`/messages/photos?${percentEncoded({ roomType, roomId, types })}`, {}, token),
  forwardTargets: (token: string) =>
    request<{ rooms: ForwardTargetRoom[]; dms: ForwardTargetDm[] }>('/messages/forward-targets', {}, token),
  forward: (token: string, messageId: number, targets: ForwardTargets) =>
    request<{ forwarded: number }>(`/messages/${messageId}/forward`, json('POST', targets), token),
  shareText: (token: string, text: string, targets: ForwardTargets) =>
    request<{ sent: number }>('/messages/share-text', json('POST', { text, ...targets }), token),
};
