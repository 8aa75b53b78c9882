import type { CoachReport } from '../records';
import type { Translate } from '@/i18n';
import { storedDayText } from '@/nutrition/shared/days';

const SHOWN_WEIGHTS = 5;

export const periodText = ({ period_start, period_end }: CoachReport, language: string): string =>
  [period_start, period_end].map((day) => storedDayText(day, 'shortMonth', language)).join(' – ');

function durationText(minutes: number, t: Translate): string {
  const [h, m] = [Math.floor(minutes / 60), minutes % 60];
  if (h === 0) return t('nutrition.coachNotesDurMin', { m });
  return m === 0 ? t('nutrition.coachNotesDurH', { h }) : t('nutrition.coachNotesDurHM', { h, m });
}

type Activity = NonNullable<NonNullable<CoachReport['report_data']>['activities']>[number];

export const activityText = ({ total_minutes, sessions }: Activity, t: Translate): string =>
  durationText(total_minutes, t) + (sessions > 1 ? ` (${sessions}×)` : '');

type CheckIn = NonNullable<NonNullable<CoachReport['report_data']>['check_ins']>[number];

/** The first few days on which the user stood on the scales. */
export const weighedDays = (checkIns: readonly CheckIn[]): CheckIn[] =>
  checkIns.filter(({ weight_kg }) => weight_kg !== null).slice(0, SHOWN_WEIGHTS);
