export interface OnboardingSlide {
  emoji: string;
  title: string;
  subtitle?: string;
  /** Without one, the slide tells what coaches are for. */
  body?: string;
  ctaLabel: string;
  ctaScreen: 'NutritionProfile' | 'NutritionBodyPhoto' | 'NutritionBloodAnalysis' | 'NutritionCoachSelection';
}

export const ONBOARDING_SLIDES: readonly OnboardingSlide[] = [
  {
    emoji: '🥗',
    title: 'Ton profil nutritionnel',
    subtitle: 'La base de tout',
    body: 'Pour te proposer un suivi vraiment personnalisé, décris-toi avec précision : âge, poids, taille, objectifs, allergies, intolérances, régime alimentaire. Plus tu es précis, plus les conseils seront adaptés.',
    ctaLabel: 'Compléter mon profil',
    ctaScreen: 'NutritionProfile',
  },
  {
    emoji: '📸',
    title: 'Tes photos de progression',
    body: 'Les photos corporelles sont le moyen le plus concret de suivre ta transformation. Elles sont stockées de façon 100% sécurisée et privée, visibles uniquement par toi et ton coach si tu en as un.',
    ctaLabel: 'Ajouter mes photos',
    ctaScreen: 'NutritionBodyPhoto',
  },
  {
    emoji: '🩸',
    title: 'Tes analyses sanguines',
    body: "Vitamines, cholestérol, fer, glycémie... Partager tes bilans biologiques permet à ton coach IA et à ton coach humain d'identifier des carences invisibles et d'adapter tes recommandations.",
    ctaLabel: 'Ajouter mes analyses',
    ctaScreen: 'NutritionBloodAnalysis',
  },
  {
    emoji: '👨‍⚕️',
    title: 'Réussis grâce à un coach',
    subtitle: 'Le facteur humain fait toute la différence',
    ctaLabel: 'Trouver mon coach',
    ctaScreen: 'NutritionCoachSelection',
  },
];
