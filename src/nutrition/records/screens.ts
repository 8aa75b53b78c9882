import type { ScreenTable } from '@/core/navigation/screenTable';

export const healthRecordScreens: ScreenTable = {
  NutritionFoodDatabase: async () => (await import('./foods/NutritionFoodDatabaseScreen')).NutritionFoodDatabaseScreen,
  NutritionBoussoleSante: async () => (await import('./compass/NutritionBoussoleSanteScreen')).NutritionBoussoleSanteScreen,
};
