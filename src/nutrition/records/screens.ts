import type { ScreenTable } from '@/core/navigation/screenTable';

export const healthRecordScreens: ScreenTable = {
  NutritionBloodAnalysis: async () => (await import('./blood/NutritionBloodAnalysisScreen')).NutritionBloodAnalysisScreen,
  NutritionFoodDatabase: async () => (await import('./foods/NutritionFoodDatabaseScreen')).NutritionFoodDatabaseScreen,
  NutritionBoussoleSante: async () => (await import('./compass/NutritionBoussoleSanteScreen')).NutritionBoussoleSanteScreen,
};
