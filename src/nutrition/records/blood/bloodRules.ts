import type { BloodAnalysis, BloodMarker, FoodGuide } from './records';
import { noonOf } from '@/core/format/days';
import { readNumber } from '@/core/format/numbers';

type MarkerStatus = BloodMarker['status'];

/** The day of the sample, else the time of the import. */
export const analysisTime = ({ sample_date, created_at }: BloodAnalysis): Date =>
  sample_date ? noonOf(sample_date) : new Date(created_at);

/** Two tests of one day, as an import dates them both, follow each other as they were imported. */
const byTime = (one: BloodAnalysis, other: BloodAnalysis): number =>
  analysisTime(one).getTime() - analysisTime(other).getTime() || Date.parse(one.created_at) - Date.parse(other.created_at);

export type PreviousValues = Map<string, Pick<BloodMarker, 'value' | 'status'>>;

/** For each test but the earliest, what the one before it in time said, by marker in small letters. */
export function previousValues(analyses: readonly BloodAnalysis[]): Map<BloodAnalysis['id'], PreviousValues> {
  const inTime = [...analyses].sort(byTime);
  return new Map(
    inTime.slice(1).map((analysis, index) => {
      const markers = inTime[index]!.markers ?? [];
      return [analysis.id, new Map(markers.map(({ name, value, status }) => [name.toLowerCase(), { value, status }]))];
    }),
  );
}

const isAbnormal = (status: MarkerStatus): boolean => Boolean(status) && status !== 'normal';

export interface Trend {
  text: string;
  /** Back in the range, out of it, or neither; "none" without a change. */
  meaning: 'better' | 'worse' | 'same' | 'none';
}

const NO_CHANGE = 0.001;
const WITH_DECIMAL = 10;

export function trendOf(marker: BloodMarker, previous: PreviousValues | undefined): Trend | null {
  const before = previous?.get(marker.name.toLowerCase());
  if (!before) return null;
  const [now, then] = [marker, before].map(({ value }) => readNumber(String(value)));
  if (now == null || then == null) return null;
  const change = now - then;
  if (Math.abs(change) < NO_CHANGE) return { text: '=', meaning: 'none' };
  const amount = Math.abs(change) < WITH_DECIMAL ? change.toFixed(1) : String(Math.round(change));
  const [was, is] = [isAbnormal(before.status), isAbnormal(marker.status)];
  return { text: `${change > 0 ? '+' : ''}${amount}`, meaning: was === is ? 'same' : was ? 'better' : 'worse' };
}

/** What a folded row says about a test that nobody is working on. */
export function markerSummary({ markers, lab_name }: BloodAnalysis, hasPrevious: boolean): string {
  if (!markers?.length) return lab_name || 'Analyse importée';
  const unusual = markers.filter(({ status }) => isAbnormal(status)).length;
  return `${markers.length} marqueurs${unusual > 0 ? ` · ${unusual} ⚠️` : ''}${hasPrevious ? ' · tendances ↕' : ''}`;
}

export const showsDeficiency = (analyses: readonly BloodAnalysis[]): boolean =>
  analyses.some(
    ({ extraction_status, markers }) => extraction_status === 'done' && markers?.some(({ status }) => status === 'low'),
  );

export const hasFoodGuide = (guide: FoodGuide | null | undefined): guide is FoodGuide =>
  Boolean(guide?.summary || guide?.eat_freely?.length || guide?.eat_moderately?.length || guide?.avoid?.length);
