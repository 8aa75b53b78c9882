import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';

type LoadScreen<Name extends RouteName> = () => Promise<ComponentType<ScreenProps<Name>>>;

/** The screen of each route, whose code is fetched when it is first opened. */
export const screens: { [Name in RouteName]?: LoadScreen<Name> } = {
  Welcome: async () => (await import('@/core/sign-in/WelcomeScreen')).WelcomeScreen,
  Login: async () => (await import('@/core/sign-in/LoginScreen')).LoginScreen,
  LoginOtherDevice: async () => (await import('@/core/sign-in/LoginOtherDeviceScreen')).LoginOtherDeviceScreen,
  ForgotPassword: async () => (await import('@/core/sign-in/ForgotPasswordScreen')).ForgotPasswordScreen,
  OnboardingProfile: async () => (await import('@/core/sign-in/OnboardingProfileScreen')).OnboardingProfileScreen,
  AccountRecovery: async () => (await import('@/core/sign-in/AccountRecoveryScreen')).AccountRecoveryScreen,
  AppCamera: async () => (await import('@/core/media/AppCameraScreen')).AppCameraScreen,
};
