import type { ChatRoomOptions, ChatRoomState } from './engine/chatRoomState';

export type {
  AttachmentOutcome,
  ChatRoomOptions,
  ChatRoomState,
  ImageSource,
  SendRequest,
  VideoSource,
} from './engine/chatRoomState';

export function useChatRoom(_options: ChatRoomOptions): ChatRoomState {
  throw new Error('The chat engine is not connected yet');
}
