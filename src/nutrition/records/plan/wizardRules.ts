/** What the user has chosen for the next plan. */
export interface PlanChoices {
  /** The kilos to lose, as typed. */
  kilosText: string;
  weeks: number;
  /** In the order in which they were chosen: one for each week, then from the first again. */
  dietTypes: string[];
  /** From 1 to 5; above what the user has chosen as long as the pace asks for more. */
  intensity: number;
  chosenIntensity: number;
  budget: string;
  cookingLevel: string;
}

export const firstChoices: PlanChoices = {
  kilosText: '',
  weeks: 2,
  dietTypes: ['balanced'],
  intensity: 3,
  chosenIntensity: 3,
  budget: 'standard',
  cookingLevel: 'modéré',
};

const MOST_DIET_TYPES = 4;
const HEALTHY_PACE = 0.75;

/** The number that a text begins with, written with a comma or a point. */
export function readKilos(text: string): number {
  const kilos = Number.parseFloat(text.replace(',', '.'));
  return Number.isFinite(kilos) ? kilos : 0;
}

/** Half a kilo more or less, on the half kilos. */
export const raisedKilos = (text: string): string => String(Math.round((readKilos(text) + 0.5) * 2) / 2);
export function loweredKilos(text: string): string {
  const kilos = Math.round((readKilos(text) - 0.5) * 2) / 2;
  return kilos > 0 ? String(kilos) : '';
}

/** Kilos a week. */
export function paceOf({ kilosText, weeks }: Pick<PlanChoices, 'kilosText' | 'weeks'>): number {
  const kilos = readKilos(kilosText);
  return kilos > 0 ? kilos / weeks : 0;
}

interface PaceLevel {
  name: 'danger' | 'warning' | 'caution' | 'ok';
  above: number;
  ink: string;
  ground: string;
  border: string;
}

const PACE_LEVELS: readonly PaceLevel[] = [
  { name: 'danger', above: 2, ink: '#dc2626', ground: '#fef2f2', border: '#fca5a5' },
  { name: 'warning', above: 1.5, ink: '#c2410c', ground: '#fff7ed', border: '#fdba74' },
  { name: 'caution', above: 1, ink: '#d97706', ground: '#fefce8', border: '#fde047' },
  { name: 'ok', above: 0, ink: '#15803d', ground: '#f0fdf4', border: '#86efac' },
];

export const paceLevel = (pace: number): PaceLevel | undefined => PACE_LEVELS.find(({ above }) => pace > above);

export const isImpossible = (pace: number): boolean => paceLevel(pace)?.name === 'danger';

export function paceMessage(kilos: number, pace: number): string {
  const shown = pace.toFixed(1);
  switch (paceLevel(pace)?.name) {
    case 'danger':
      return `🚨 Irréalisable et dangereux — ${shown} kg/sem. est biologiquement impossible. Choisissez au moins ${Math.ceil(kilos / 1.5)} semaines.`;
    case 'warning':
      return `⚠️ Non recommandé (${shown} kg/sem.) — Risque de carences et effet yo-yo. Idéal : min. ${Math.ceil(kilos)} semaines.`;
    case 'caution':
      return `⚡ Ambitieux (${shown} kg/sem.) — Plan très restrictif. Faisable mais difficile à tenir.`;
    case 'ok':
      return `✅ Rythme réaliste (${shown} kg/sem.) — Adapté et durable.`;
    default:
      return '';
  }
}

export const healthyWeeks = (kilos: number): number => Math.ceil(kilos / HEALTHY_PACE);

export const mostDietTypes = (weeks: number): number => Math.min(MOST_DIET_TYPES, weeks);

/** A faster loss asks for more discipline; the user may lower it again. */
function withIntensity(choices: PlanChoices): PlanChoices {
  const pace = paceOf(choices);
  const least = pace > 1.5 ? 5 : pace > 1 ? 4 : 1;
  return { ...choices, intensity: Math.max(least, choices.chosenIntensity) };
}

export const withChosenIntensity = (choices: PlanChoices, intensity: number): PlanChoices => ({
  ...choices,
  intensity,
  chosenIntensity: intensity,
});

export const withKilos = (choices: PlanChoices, kilosText: string): PlanChoices => withIntensity({ ...choices, kilosText });

export const withWeeks = (choices: PlanChoices, weeks: number): PlanChoices =>
  withIntensity({ ...choices, weeks, dietTypes: choices.dietTypes.slice(0, mostDietTypes(weeks)) });

export function withDietType(choices: PlanChoices, key: string): PlanChoices {
  const { dietTypes, weeks } = choices;
  const most = mostDietTypes(weeks);
  if (dietTypes.includes(key)) {
    return dietTypes.length > 1 ? { ...choices, dietTypes: dietTypes.filter((one) => one !== key) } : choices;
  }
  // A plan of one week has one type: another one takes its place.
  if (most === 1) return { ...choices, dietTypes: [key] };
  return dietTypes.length < most ? { ...choices, dietTypes: [...dietTypes, key] } : choices;
}
