import type { ScreenTable } from '@/core/navigation/screenTable';

const dashboard = async () => (await import('./dashboard/NutritionHomeScreen')).NutritionHomeScreen;

export const trackingScreens = {
  NutritionHome: dashboard,
  NutritionProgram: dashboard,
  NutritionMealLog: async () => (await import('./meals/NutritionMealLogScreen')).NutritionMealLogScreen,
  NutritionCheckIn: async () => (await import('./checkin/NutritionCheckInScreen')).NutritionCheckInScreen,
  NutritionStats: async () => (await import('./stats/NutritionStatsScreen')).NutritionStatsScreen,
  NutritionSessions: async () => (await import('./sessions/NutritionSessionsScreen')).NutritionSessionsScreen,
} satisfies ScreenTable;
