export interface BloodMarker {
  name: string;
  value: number;
  unit: string;
  status?: 'normal' | 'low' | 'high' | null;
}

export interface DietaryRecommendation {
  marker: string;
  status: string;
  advice: string;
}

interface FoodGuideItem {
  food: string;
  emoji?: string | null;
  reason?: string | null;
}

export interface FoodGuide {
  summary?: string | null;
  eat_freely?: FoodGuideItem[];
  eat_moderately?: FoodGuideItem[];
  avoid?: FoodGuideItem[];
}

export type WeeklyFoodItem = string | { emoji?: string | null; food: string; note?: string | null };

export type WeeklyFoods = Partial<Record<'eat_daily' | 'eat_weekly' | 'limit', WeeklyFoodItem[]>>;

/** The meals of one day as texts. Plans of a blood test say "snack", the others "snacks". */
export type ExampleDay = Partial<Record<'breakfast' | 'lunch' | 'dinner' | 'snack' | 'snacks', string>>;

/** One diet without weeks. */
export interface DietPlanDetail {
  rotation?: false;
  diet_name?: string;
  overview?: string;
  key_principles?: string[];
  /** By weekday: "monday". */
  example_days?: Record<string, ExampleDay>;
  weekly_foods?: WeeklyFoods;
  tips?: string[];
}

export interface BloodAnalysis {
  id: number;
  sample_date?: string | null;
  created_at: string;
  /** "pending", "processing", "done" or "failed"; anything else for a test that is not analysed. */
  extraction_status?: string | null;
  lab_name?: string | null;
  markers?: BloodMarker[];
  ai_summary?: string | null;
  dietary_recommendations?: DietaryRecommendation[];
  needs_medical_review?: boolean;
  disclaimer?: string | null;
  food_guide?: FoodGuide | null;
  diet_plan?: DietPlanDetail | null;
}

interface BodyZone {
  level: string;
  note?: string | null;
}

export interface BodyAnalysis {
  body_type?: string;
  overall_impression?: string;
  strengths?: string[];
  fat_zones?: (BodyZone & { zone: string })[];
  muscle_assessment?: (BodyZone & { group: string })[];
  posture_notes?: string;
  areas_to_work?: string[];
  nutrition_implications?: string;
  recommended_macros_adjustment?: { note?: string };
  evolution?: string;
  weekly_goal_suggestion?: string;
  motivation?: string;
}

export interface BodyPhotoSession {
  id: number;
  taken_at: string;
  /** "waiting_side", "pending", "processing", "done" or "failed". */
  analysis_status: string;
  ai_analysis?: BodyAnalysis | null;
}

export interface NaturalDrink {
  slug: string;
  name: string;
  description?: string | null;
  timing: string;
  benefits: string[];
  ingredients: string[];
  preparation?: string | null;
  is_selected: boolean;
}

export interface Supplement {
  key: string;
  /** @needed */
  name: string;
  emoji: string;
  category: string;
  /** "recommended", "contraindicated" or anything neutral. */
  status: string;
  urgency: number;
  today_count: number;
  /** A number or words: "500-1000". */
  typical_dose: number | string;
  unit: string;
  benefits: string;
  note?: string | null;
}

export interface DeficiencyDeclaration {
  declared_deficiencies?: string[];
  deficiency_doctor_name?: string | null;
  deficiency_doctor_email?: string | null;
  deficiency_doctor_phone?: string | null;
  deficiency_doctor_address?: string | null;
  doctor_notes?: string | null;
  /** The declaration is active once this is set. */
  deficiency_declaration_accepted_at?: string | null;
  deficiency_source?: string | null;
  deficiency_blood_analysis_sample_date?: string | null;
}

/** The names differ from those that the declaration is read with. */
export interface DeficiencyChanges {
  deficiencies: string[];
  doctor_name?: string;
  doctor_email?: string;
  doctor_phone?: string;
  doctor_address?: string;
  doctor_notes?: string;
  cgv_accepted?: true;
}

export interface DoctorReport {
  report?: string;
  generated_at?: string | null;
  doctor_email?: string | null;
}
