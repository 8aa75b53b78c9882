import type { ScreenTable } from '@/core/navigation/screenTable';

const dashboard = async () => (await import('./dashboard/NutritionHomeScreen')).NutritionHomeScreen;

export const trackingScreens: ScreenTable = {
  NutritionHome: dashboard,
  NutritionProgram: dashboard,
};
