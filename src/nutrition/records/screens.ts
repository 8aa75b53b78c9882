import type { ScreenTable } from '@/core/navigation/screenTable';
import { perAccount } from '../shared/perAccount';

export const healthRecordScreens = {
  NutritionProfile: async () => perAccount((await import('./profile/NutritionProfileScreen')).NutritionProfileScreen),
  NutritionBloodAnalysis: async () =>
    perAccount((await import('./blood/NutritionBloodAnalysisScreen')).NutritionBloodAnalysisScreen),
  NutritionBodyPhoto: async () => perAccount((await import('./body/NutritionBodyPhotoScreen')).NutritionBodyPhotoScreen),
  NutritionDietPlan: async () => perAccount((await import('./plan/NutritionDietPlanScreen')).NutritionDietPlanScreen),
  NutritionFoodDatabase: async () =>
    perAccount((await import('./foods/NutritionFoodDatabaseScreen')).NutritionFoodDatabaseScreen),
  NutritionBoussoleSante: async () =>
    perAccount((await import('./compass/NutritionBoussoleSanteScreen')).NutritionBoussoleSanteScreen),
  NutritionDrinks: async () => perAccount((await import('./drinks/NutritionDrinksScreen')).NutritionDrinksScreen),
  NutritionSupplements: async () =>
    perAccount((await import('./supplements/NutritionSupplementsScreen')).NutritionSupplementsScreen),
  NutritionDoctor: async () => perAccount((await import('./doctor/NutritionDoctorScreen')).NutritionDoctorScreen),
} satisfies ScreenTable;
