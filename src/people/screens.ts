import type { ScreenTable } from '@/core/navigation/screenTable';

export const peopleScreens: ScreenTable = {
  Profile: async () => (await import('./ProfileScreen')).ProfileScreen,
};
