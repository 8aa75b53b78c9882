import type { ScreenTable } from '@/core/navigation/screenTable';

export const peopleScreens: ScreenTable = {
  DmChat: async () => (await import('./chat/DmChatScreen')).DmChatScreen,
  Profile: async () => (await import('./ProfileScreen')).ProfileScreen,
  UserProfile: async () => (await import('./user/UserProfileScreen')).UserProfileScreen,
  Wallet: async () => (await import('./wallet/WalletScreen')).WalletScreen,
  DatingProfile: async () => (await import('./dating/DatingProfileScreen')).DatingProfileScreen,
  DatingProfileView: async () => (await import('./dating/DatingProfileViewScreen')).DatingProfileViewScreen,
  DatingDiscover: async () => (await import('./dating/DatingDiscoverScreen')).DatingDiscoverScreen,
  DatingRequests: async () => (await import('./dating/DatingRequestsScreen')).DatingRequestsScreen,
};
