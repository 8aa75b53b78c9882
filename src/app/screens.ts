import { businessScreens } from '@/business/screens';
import { chatScreens } from '@/chat/screens';
import type { ScreenTable } from '@/core/navigation/screenTable';
import { LoginScreen } from '@/core/sign-in/LoginScreen';
import { WelcomeScreen } from '@/core/sign-in/WelcomeScreen';
import { miniappScreens } from '@/miniapps/screens';
import { coachingScreens } from '@/nutrition/coaching/screens';
import { healthRecordScreens } from '@/nutrition/records/screens';
import { trackingScreens } from '@/nutrition/tracking/screens';
import { peopleScreens } from '@/people/screens';
import { roomScreens } from '@/rooms/screens';

/** A new user's first two screens are there at once; the code of every other one is fetched when it is first opened. */
const coreScreens = {
  Welcome: async () => WelcomeScreen,
  Login: async () => LoginScreen,
  LoginOtherDevice: async () => (await import('@/core/sign-in/LoginOtherDeviceScreen')).LoginOtherDeviceScreen,
  ForgotPassword: async () => (await import('@/core/sign-in/ForgotPasswordScreen')).ForgotPasswordScreen,
  OnboardingProfile: async () => (await import('@/core/sign-in/OnboardingProfileScreen')).OnboardingProfileScreen,
  AccountRecovery: async () => (await import('@/core/sign-in/AccountRecoveryScreen')).AccountRecoveryScreen,
  AppCamera: async () => (await import('@/core/media/AppCameraScreen')).AppCameraScreen,
} satisfies ScreenTable;

export const screens: Required<ScreenTable> = {
  ...coreScreens,
  ...chatScreens,
  ...roomScreens,
  ...peopleScreens,
  ...miniappScreens,
  ...businessScreens,
  ...trackingScreens,
  ...healthRecordScreens,
  ...coachingScreens,
};
