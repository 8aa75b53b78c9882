import type { ActivityEntry } from './records';

export const ACTIVITY_GROUPS = [
  {
    title: 'CARDIO',
    types: [
      { key: 'marche', label: '🚶 Marche' },
      { key: 'course', label: '🏃 Course' },
      { key: 'natation', label: '🏊 Natation' },
      { key: 'sport_collectif', label: '⚽ Sport co' },
      { key: 'hiit', label: '⚡ HIIT' },
      { key: 'autre', label: '🎯 Autre' },
    ],
  },
  {
    title: 'ACTIVITÉ MUSCULAIRE',
    types: [
      { key: 'pompes', label: '💪 Pompes' },
      { key: 'halteres', label: '🏋️ Haltères / Poids' },
      { key: 'tractions', label: '🔝 Tractions' },
      { key: 'abdominaux', label: '🔄 Abdominaux' },
      { key: 'velo', label: "🚴 Vélo / Vélo d'appart" },
      { key: 'tai_chi', label: '🧘 Tai Chi / Yoga doux' },
    ],
  },
];

const labels = new Map(ACTIVITY_GROUPS.flatMap(({ types }) => types.map(({ key, label }) => [key, label])));

const typeLabel = (type: string): string => labels.get(type) ?? type;

export const isFromPedometer = ({ source }: ActivityEntry): boolean => source === 'pedometer';

export const activityLabel = (activity: ActivityEntry): string =>
  isFromPedometer(activity) ? '👟 Marche (podomètre)' : typeLabel(activity.activity_type);

/** 45 min, 1h, 2h5min */
export function durationText(minutes: number): string {
  if (minutes < 60) return `${minutes} min`;
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}h${rest ? `${rest}min` : ''}`;
}

/** The time spent on each kind of activity, the longest first. */
export function activityTotals(activities: ActivityEntry[]): { type: string; label: string; duration: string }[] {
  const minutes = new Map<string, number>();
  for (const { activity_type: type, duration_minutes } of activities) {
    minutes.set(type, (minutes.get(type) ?? 0) + duration_minutes);
  }
  return [...minutes]
    .sort(([, one], [, other]) => other - one)
    .map(([type, total]) => ({ type, label: typeLabel(type), duration: durationText(total) }));
}
