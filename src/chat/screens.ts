import type { ScreenTable } from '@/core/navigation/screenTable';

export const chatScreens = {
  CommentThread: async () => (await import('./CommentThreadScreen')).CommentThreadScreen,
  ForwardMessage: async () => (await import('./ForwardMessageScreen')).ForwardMessageScreen,
  Room: async () => (await import('./RoomScreen')).RoomScreen,
} satisfies ScreenTable;
