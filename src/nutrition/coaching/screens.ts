import type { ScreenTable } from '@/core/navigation/screenTable';
import { perAccount } from '../shared/perAccount';

export const coachingScreens = {
  NutritionChat: async () => perAccount((await import('./chat/NutritionChatScreen')).NutritionChatScreen),
  NutritionCoachNotes: async () =>
    perAccount((await import('./own-coach/NutritionCoachNotesScreen')).NutritionCoachNotesScreen),
  NutritionCoachSelection: async () =>
    (await import('./marketplace/NutritionCoachSelectionScreen')).NutritionCoachSelectionScreen,
  NutritionCoachProfile: async () =>
    perAccount((await import('./marketplace/NutritionCoachProfileScreen')).NutritionCoachProfileScreen),
  NutritionCoachRating: async () =>
    perAccount((await import('./marketplace/NutritionCoachRatingScreen')).NutritionCoachRatingScreen),
  NutritionCoachFormation: async () =>
    perAccount((await import('./becoming/NutritionCoachFormationScreen')).NutritionCoachFormationScreen),
  NutritionCoachApplication: async () =>
    perAccount((await import('./becoming/NutritionCoachApplicationScreen')).NutritionCoachApplicationScreen),
  NutritionCoachApplicationStatus: async () =>
    perAccount((await import('./becoming/NutritionCoachApplicationStatusScreen')).NutritionCoachApplicationStatusScreen),
  NutritionCoachBioEdit: async () =>
    perAccount((await import('./becoming/NutritionCoachBioEditScreen')).NutritionCoachBioEditScreen),
} satisfies ScreenTable;
