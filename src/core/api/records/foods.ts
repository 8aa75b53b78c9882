type Nutrient =
  | 'energy_kcal'
  | 'proteins_g'
  | 'carbs_g'
  | 'fat_g'
  | 'fiber_g'
  | 'iron_mg'
  | 'calcium_mg'
  | 'magnesium_mg'
  | 'zinc_mg'
  | 'potassium_mg'
  | 'vitb6_mg'
  | 'vitd_mcg'
  | 'vitb12_mcg'
  | 'folates_mcg';

/** One food with its nutrients per 100 g. */
export type FoodCompositionEntry = {
  ciqual_code: number | string;
  /** @needed */
  name_fr: string;
  group_name?: string | null;
} & Record<Nutrient, number | null>;

/** Names of foods, or words in them. */
export interface FoodBadgeGuide {
  favor?: string[];
  moderate?: string[];
  avoid?: string[];
}

export interface BoussoleOrgan {
  key: string;
  emoji: string;
  /** @needed */
  label_fr: string;
  description_fr?: string | null;
}

interface Impact {
  /** "positif", "conditionnel" or "négatif". */
  impact: string;
  /** "fort", "modéré" or anything weaker. */
  intensity: string;
}

interface OrganImpact extends Impact {
  organ_key: string;
  organ_emoji: string;
  organ_label: string;
}

export interface BoussoleOrganFood extends Impact {
  food_key: string;
  food_label: string;
  image_emoji: string;
  mechanism_fr: string;
  advice_fr?: string | null;
}

export interface BoussoleFood {
  key: string;
  image_emoji: string;
  label_fr: string;
  category?: string | null;
  impacts?: OrganImpact[];
}

export interface BoussoleFoodImpact extends OrganImpact {
  mechanism_fr: string;
  advice_fr?: string | null;
  /** "élevé", "modéré" or anything weaker. */
  evidence_level: string;
  source_fr?: string | null;
}

export interface BoussoleFoodDetail {
  food: { image_emoji: string; label_fr: string; description_fr?: string | null };
  impacts?: BoussoleFoodImpact[];
}
