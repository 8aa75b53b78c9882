/*
 * Maps route names to loaders that import a screen when called and wrap it in perAccount.
 * NutritionHome and NutritionProgram share one loader and so open the same screen.
 */
import type { ScreenTable } from '@/core/navigation/screenTable';
import { perAccount } from '../shared/perAccount';

const dashboard = async () => perAccount((await import('./dashboard/NutritionHomeScreen')).NutritionHomeScreen);

/**
 * Checked with satisfies, so the exact route names stay in the type.
 */
export const trackingScreens = {
  NutritionHome: dashboard,
  NutritionProgram: dashboard,
  NutritionMealLog: async () => perAccount((await import('./meals/NutritionMealLogScreen')).NutritionMealLogScreen),
  NutritionCheckIn: async () => perAccount((await import('./checkin/NutritionCheckInScreen')).NutritionCheckInScreen),
  NutritionStats: async () => perAccount((await import('./stats/NutritionStatsScreen')).NutritionStatsScreen),
  NutritionSessions: async () => perAccount((await import('./sessions/NutritionSessionsScreen')).NutritionSessionsScreen),
} satisfies ScreenTable;
