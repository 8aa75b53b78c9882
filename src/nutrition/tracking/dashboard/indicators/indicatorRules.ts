import type { Amount } from '@/core/api/records/amount';
import type { DayStats } from '../../stats/records';
import type { GlycemicSummary } from '../records';
import { amountOf, shownAmount } from '../../../shared/amounts';
import { judgementColors } from '../../../shared/judgement';
import { fallbackTarget, type MacroTargets } from '../macros';

const { good, fair, poor, unknown } = judgementColors;

export interface Gauge {
  label: string;
  color: string;
  /** Of the bar, in percent. */
  filled: number;
  /** In bold, at the end of the line. */
  value: string;
  detail?: string;
}

export interface Indicator {
  label: string;
  value: string;
  color: string;
  info: string;
}

function macroGauge(label: string, eaten: Amount | null | undefined, target: number, unit: string): Gauge {
  const amount = amountOf(eaten);
  const percent = target > 0 ? Math.min(150, Math.round((amount / target) * 100)) : 0;
  const sign = percent > 110 ? '↑' : percent < 80 ? '↓' : '✓';
  return {
    label,
    color: sign === '✓' ? good : percent < 60 ? poor : fair,
    filled: Math.min(100, percent),
    value: `${sign} ${percent}%`,
    detail: `${Math.round(amount)} / ${Math.round(target)} ${unit}`,
  };
}

export function macroGauges(stats: DayStats, calories: number, targets: MacroTargets | null): Gauge[] {
  const target = (macro: keyof MacroTargets) => targets?.[macro] ?? fallbackTarget(calories, macro);
  return [
    macroGauge('Calories', stats.calories_total, calories, 'kcal'),
    macroGauge('Protéines', stats.protein_total, target('protein'), 'g'),
    macroGauge('Glucides', stats.carbs_total, target('carbs'), 'g'),
    macroGauge('Lipides', stats.fat_total, target('fat'), 'g'),
  ];
}

const MICRONUTRIENT_RDA = [
  ['iron_mg_total', 'Fer', 14, 'mg'],
  ['calcium_mg_total', 'Calcium', 1000, 'mg'],
  ['magnesium_mg_total', 'Magnésium', 300, 'mg'],
  ['vitd_mcg_total', 'Vit. D', 15, 'µg'],
  ['vitb12_mcg_total', 'Vit. B12', 2.5, 'µg'],
  ['zinc_mg_total', 'Zinc', 11, 'mg'],
] as const;
const MOST_MICRONUTRIENTS = 5;

/** Empty where no food of the day could be looked up. */
export function micronutrientGauges(stats: DayStats | null | undefined): Gauge[] {
  if (!stats || !(amountOf(stats.ciqual_matched_count) > 0)) return [];
  return MICRONUTRIENT_RDA.filter(([field]) => amountOf(stats[field]) > 0)
    .slice(0, MOST_MICRONUTRIENTS)
    .map(([field, label, recommended, unit]) => {
      const amount = amountOf(stats[field]);
      const filled = Math.min(100, Math.round((amount / recommended) * 100));
      return {
        label,
        color: filled >= 80 ? good : filled >= 40 ? fair : poor,
        filled,
        value: `${amount < 10 ? amount.toFixed(1) : Math.round(amount)} / ${recommended} ${unit}`,
      };
    });
}

const isKnown = (value: Amount | null | undefined): value is Amount => value !== null && value !== undefined;

function indicator(label: string, value: Amount | null | undefined, judge: (value: number) => string, info: string): Indicator {
  return { label, value: shownAmount(value), color: isKnown(value) ? judge(Number(value)) : unknown, info };
}

const statusColor = (status: string | null | undefined) =>
  status === 'normal' ? good : status === 'borderline' ? fair : poor;

/** From the last blood test; null without one. */
function resistance({ homa_ir, homa_ir_status, tyg_index, tyg_status }: GlycemicSummary): Indicator | null {
  if (isKnown(homa_ir)) {
    return {
      label: 'HOMA-IR',
      value: Number(homa_ir).toFixed(2),
      color: statusColor(homa_ir_status),
      info: "HOMA-IR = résistance à l'insuline estimée (Glycémie × Insuline / 22,5). < 2,0 = normal, 2,0-2,5 = limite, > 2,5 = résistance probable. Source : Matthews et al. (1985)",
    };
  }
  if (!isKnown(tyg_index)) return null;
  return {
    label: 'Index TyG',
    value: Number(tyg_index).toFixed(2),
    color: statusColor(tyg_status),
    info: "Indice TyG = ln(Triglycérides mg/dL × Glycémie mg/dL ÷ 2). Substitut au HOMA-IR quand l'insuline n'est pas disponible. < 8,5 = normal, 8,5-9 = résistance probable, > 9 = résistance significative. Réf : Simental-Mendía et al. (2008)",
  };
}

export interface Glycemia {
  day: Indicator[];
  resistance: Indicator | null;
}

/** Null while no meal of the day tells anything. */
export function glycemiaOf(summary: GlycemicSummary | null | undefined): Glycemia | null {
  const { avg_glycemic_index, total_glycemic_load, avg_insulin_index } = summary ?? {};
  if (!summary || ![avg_glycemic_index, total_glycemic_load, avg_insulin_index].some(amountOf)) return null;
  return {
    day: [
      indicator(
        'IG moyen',
        avg_glycemic_index,
        (value) => (value < 56 ? good : value < 70 ? fair : poor),
        'Indice glycémique moyen des repas du jour. < 56 = faible, 56-69 = modéré, ≥ 70 = élevé.',
      ),
      indicator(
        'Charge glyc.',
        total_glycemic_load,
        (value) => (value <= 10 ? good : value <= 19 ? fair : poor),
        'Charge glycémique totale du jour (IG × glucides / 100). ≤ 10 = faible, 11-19 = modérée, ≥ 20 = élevée.',
      ),
      indicator(
        'Indice insul.',
        avg_insulin_index,
        (value) => (value < 60 ? good : value < 80 ? fair : poor),
        'Indice insulinique moyen — estimation de la réponse insulinique aux repas. Informatif uniquement.',
      ),
    ],
    resistance: resistance(summary),
  };
}

export function antiInflammatory(score: Amount | null | undefined): Indicator {
  const judged = indicator(
    'Anti-inflam.',
    score,
    (value) => (value >= 2 ? good : value >= 0 ? fair : poor),
    'Score anti-inflammatoire moyen des repas du jour (-10 pro-inflammatoire → +10 anti-inflammatoire).',
  );
  return isKnown(score) && Number(score) >= 0 ? { ...judged, value: `+${score}` } : judged;
}
