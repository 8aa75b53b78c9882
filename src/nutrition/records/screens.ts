import type { ScreenTable } from '@/core/navigation/screenTable';
import { perAccount } from './frame/perAccount';

export const healthRecordScreens: ScreenTable = {
  NutritionBloodAnalysis: async () =>
    perAccount((await import('./blood/NutritionBloodAnalysisScreen')).NutritionBloodAnalysisScreen),
  NutritionFoodDatabase: async () =>
    perAccount((await import('./foods/NutritionFoodDatabaseScreen')).NutritionFoodDatabaseScreen),
  NutritionBoussoleSante: async () =>
    perAccount((await import('./compass/NutritionBoussoleSanteScreen')).NutritionBoussoleSanteScreen),
  NutritionDoctor: async () => perAccount((await import('./doctor/NutritionDoctorScreen')).NutritionDoctorScreen),
};
