import type { FoodCompositionEntry } from './records';

type Nutrient = Exclude<keyof FoodCompositionEntry, 'ciqual_code' | 'name_fr' | 'group_name'>;

export const nutrientSections: { title: string; rows: [label: string, field: Nutrient, unit: string][] }[] = [
  {
    title: 'Macronutriments',
    rows: [
      ['Énergie', 'energy_kcal', 'kcal'],
      ['Protéines', 'proteins_g', 'g'],
      ['Glucides', 'carbs_g', 'g'],
      ['Lipides', 'fat_g', 'g'],
      ['Fibres', 'fiber_g', 'g'],
    ],
  },
  {
    title: 'Micronutriments',
    rows: [
      ['Fer', 'iron_mg', 'mg'],
      ['Calcium', 'calcium_mg', 'mg'],
      ['Magnésium', 'magnesium_mg', 'mg'],
      ['Zinc', 'zinc_mg', 'mg'],
      ['Potassium', 'potassium_mg', 'mg'],
      ['Vitamine D', 'vitd_mcg', 'µg'],
      ['Vitamine B12', 'vitb12_mcg', 'µg'],
      ['Vitamine B6', 'vitb6_mg', 'mg'],
      ['Folates', 'folates_mcg', 'µg'],
    ],
  },
];
