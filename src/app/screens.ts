import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { LoginScreen } from '@/core/sign-in/LoginScreen';
import { WelcomeScreen } from '@/core/sign-in/WelcomeScreen';

type LoadScreen<Name extends RouteName> = () => Promise<ComponentType<ScreenProps<Name>>>;

/** The screen of each route, whose code is fetched when it is first opened; a new user's first two are there at once. */
export const screens: { [Name in RouteName]?: LoadScreen<Name> } = {
  Welcome: async () => WelcomeScreen,
  Login: async () => LoginScreen,
  LoginOtherDevice: async () => (await import('@/core/sign-in/LoginOtherDeviceScreen')).LoginOtherDeviceScreen,
  ForgotPassword: async () => (await import('@/core/sign-in/ForgotPasswordScreen')).ForgotPasswordScreen,
  OnboardingProfile: async () => (await import('@/core/sign-in/OnboardingProfileScreen')).OnboardingProfileScreen,
  AccountRecovery: async () => (await import('@/core/sign-in/AccountRecoveryScreen')).AccountRecoveryScreen,
  AppCamera: async () => (await import('@/core/media/AppCameraScreen')).AppCameraScreen,
  Rooms: async () => (await import('@/rooms/RoomsScreen')).RoomsScreen,
  AddTicket: async () => (await import('@/rooms/AddTicketScreen')).AddTicketScreen,
  FlightBrowser: async () => (await import('@/rooms/FlightBrowserScreen')).FlightBrowserScreen,
  Invite: async () => (await import('@/rooms/InviteScreen')).InviteScreen,
  JoinByCode: async () => (await import('@/rooms/JoinByCodeScreen')).JoinByCodeScreen,
  CommentThread: async () => (await import('@/chat/CommentThreadScreen')).CommentThreadScreen,
  ForwardMessage: async () => (await import('@/chat/ForwardMessageScreen')).ForwardMessageScreen,
  Room: async () => (await import('@/chat/RoomScreen')).RoomScreen,
  Profile: async () => (await import('@/people/ProfileScreen')).ProfileScreen,
  AppsHub: async () => (await import('@/miniapps/AppsHubScreen')).AppsHubScreen,
  BusinessApps: async () => (await import('@/business/workspace/BusinessAppsScreen')).BusinessAppsScreen,
  BusinessUnlock: async () => (await import('@/business/workspace/BusinessUnlockScreen')).BusinessUnlockScreen,
  BusinessCreatePro: async () => (await import('@/business/workspace/BusinessCreateProScreen')).BusinessCreateProScreen,
  BusinessReconnectPro: async () =>
    (await import('@/business/workspace/BusinessReconnectProScreen')).BusinessReconnectProScreen,
  BusinessSetPassword: async () =>
    (await import('@/business/workspace/BusinessSetPasswordScreen')).BusinessSetPasswordScreen,
  BusinessCabinetHome: async () =>
    (await import('@/business/workspace/BusinessCabinetHomeScreen')).BusinessCabinetHomeScreen,
  GroupsList: async () => (await import('@/rooms/GroupsListScreen')).GroupsListScreen,
  CreateGroup: async () => (await import('@/rooms/CreateGroupScreen')).CreateGroupScreen,
  GroupChat: async () => (await import('@/rooms/GroupChatScreen')).GroupChatScreen,
};
