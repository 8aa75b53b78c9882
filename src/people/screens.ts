import type { ScreenTable } from '@/core/navigation/screenTable';

export const peopleScreens = {
  ContactPlatform: async () => (await import('./contact/ContactPlatformScreen')).ContactPlatformScreen,
  CreateFriendGroup: async () => (await import('./friend-group/CreateFriendGroupScreen')).CreateFriendGroupScreen,
  Discussions: async () => (await import('./inbox/DiscussionsScreen')).DiscussionsScreen,
  Call: async () => (await import('./calls/CallScreen')).CallScreen,
  CallContacts: async () => (await import('./calls/CallContactsScreen')).CallContactsScreen,
  DmChat: async () => (await import('./chat/DmChatScreen')).DmChatScreen,
  FollowMe: async () => (await import('./follow/FollowMeScreen')).FollowMeScreen,
  FriendGroupSettings: async () => (await import('./friend-group/FriendGroupSettingsScreen')).FriendGroupSettingsScreen,
  Profile: async () => (await import('./profile/ProfileScreen')).ProfileScreen,
  UserProfile: async () => (await import('./user/UserProfileScreen')).UserProfileScreen,
  Wallet: async () => (await import('./wallet/WalletScreen')).WalletScreen,
  DatingProfile: async () => (await import('./dating/DatingProfileScreen')).DatingProfileScreen,
  DatingProfileView: async () => (await import('./dating/DatingProfileViewScreen')).DatingProfileViewScreen,
  DatingDiscover: async () => (await import('./dating/DatingDiscoverScreen')).DatingDiscoverScreen,
  DatingRequests: async () => (await import('./dating/DatingRequestsScreen')).DatingRequestsScreen,
  UserSearch: async () => (await import('./follow/UserSearchScreen')).UserSearchScreen,
} satisfies ScreenTable;
