/*
 * Reads a conversation's history, signals, photos and comments, acts on single messages, and sends
 * messages or text on to other conversations. A conversation is named by room id and room type
 * together wherever a call takes both, so the same number under another type is another
 * conversation. History and comments pass their rows on as `unknown`, while signals and photos use
 * the `ChatMessage` shape.
 */
import { onlyGiven, percentEncoded } from './query';
import { ChatMessage, type ConversationType, type MessageType } from './records/chat';
import { ForwardTargetDm, ForwardTargetRoom, type ForwardTargets } from './records/rooms';
import { json, request } from './request';
import { given, list, number, record, text } from './shapes';

/** Messages and comments arrive as they are: the chat reads them itself, also when they come over the socket. */
export const messagesApi = {
  // With token, room and type alone, this asks for 50 messages and no cursor, which is how
  // `askMessagesAhead` gets the newest ones.
  history: (
    token: string,
    roomId: number,
    roomType: ConversationType = 'flight',
    limit = 50,
    page: { before?: number; after?: number } = {},
  ) => {
    // The cursors are filtered before they are spread into the query beside the three fixed
    // fields. Both may be given, as nothing here makes them exclude each other.
    const cursors = onlyGiven({ before: page.before, after: page.after });
    return request(
      `/messages?${percentEncoded({ roomType, roomId, limit, ...cursors })}`,
      {},
      token,
      record({ messages: list(given<unknown>()) }),
    );
  },
  report: (token: string, messageId: number, reason: string) =>
    request(`/messages/${messageId}/report`, json('POST', { reason }), token),
  activeSignals: (token: string, roomId: number) =>
    request(`/messages/signals/active?roomId=${roomId}`, {}, token, record({ signals: list(ChatMessage) })),
  comments: (token: string, messageId: number) =>
    request(`/messages/${messageId}/comments`, {}, token, record({ comments: list(given<unknown>()) })),
  translate: (token: string, messageId: number) =>
    request(
      `/messages/${messageId}/translate`,
      { method: 'POST' },
      token,
      record({ translatedText: text, detectedLanguage: text }),
    ),
  mute: (token: string, roomId: number, roomType: ConversationType, muted: boolean) =>
    request('/messages/mute', json('POST', { roomId, roomType, muted }), token),
  archive: (token: string, roomId: number, roomType: ConversationType, archived: boolean) =>
    request('/messages/archive', json('POST', { roomId, roomType, archived }), token),
  // `types` is passed as a list and defaults to images; other message types have to be named by
  // the caller.
  photos: (
    token: string,
    roomId: number,
    roomType: ConversationType = 'flight',
    types: readonly MessageType[] = ['image'],
  ) =>
    request(
      `/messages/photos?${percentEncoded({ roomType, roomId, types })}`,
      {},
      token,
      record({ photos: list(ChatMessage) }),
    ),
  // Rooms and direct conversations come as two lists with different shapes, so they can't be mixed
  // without telling them apart.
  forwardTargets: (token: string) =>
    request(
      '/messages/forward-targets',
      {},
      token,
      record({ rooms: list(ForwardTargetRoom), dms: list(ForwardTargetDm) }),
    ),
  forward: (token: string, messageId: number, targets: ForwardTargets) =>
    request(`/messages/${messageId}/forward`, json('POST', targets), token, record({ forwarded: number })),
  // The targets are spread beside `text` at the top level of the body. The count comes back as
  // `sent`, where `forward` answers `forwarded`.
  shareText: (token: string, text: string, targets: ForwardTargets) =>
    request('/messages/share-text', json('POST', { text, ...targets }), token, record({ sent: number })),
};
