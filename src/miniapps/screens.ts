import type { ScreenTable } from '@/core/navigation/screenTable';

export const miniappScreens: ScreenTable = {
  AppsHub: async () => (await import('./AppsHubScreen')).AppsHubScreen,
  Transit: async () => (await import('./transit/TransitScreen')).TransitScreen,
};
