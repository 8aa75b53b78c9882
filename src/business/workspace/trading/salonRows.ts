import type { TradingSalon } from '@/core/api/records/rooms';

const DAY_MS = 86_400_000;

/** Counts periods of 24 hours, not calendar days; "Hier" is French in every language. */
export function salonTime(at: string | null | undefined, now = Date.now(), locale?: string): string {
  const date = new Date(at || Number.NaN);
  if (Number.isNaN(date.getTime())) return '';
  const days = Math.floor((now - date.getTime()) / DAY_MS);
  if (days === 0) return date.toLocaleTimeString(locale, { hour: '2-digit', minute: '2-digit' });
  if (days === 1) return 'Hier';
  if (days < 7) return date.toLocaleDateString(locale, { weekday: 'short' });
  return date.toLocaleDateString(locale, { day: '2-digit', month: '2-digit' });
}

export const salonPreview = ({ last_message_content, sector }: TradingSalon): string =>
  last_message_content ? last_message_content.replace(/^enc:/, '') : sector;
