import type { ScreenTable } from '@/core/navigation/screenTable';

export const peopleScreens: ScreenTable = {
  DmChat: async () => (await import('./chat/DmChatScreen')).DmChatScreen,
  Profile: async () => (await import('./ProfileScreen')).ProfileScreen,
  UserProfile: async () => (await import('./user/UserProfileScreen')).UserProfileScreen,
};
