import type { ScreenTable } from '@/core/navigation/screenTable';

export const chatScreens = {
  CommentThread: async () => (await import('./comments/CommentThreadScreen')).CommentThreadScreen,
  ForwardMessage: async () => (await import('./forward/ForwardMessageScreen')).ForwardMessageScreen,
  Room: async () => (await import('./room/RoomScreen')).RoomScreen,
} satisfies ScreenTable;
