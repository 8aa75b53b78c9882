import type { ShabbatUpcoming } from './records';
import { colonIn } from '@/core/format/colon';
import { dateIn } from '@/core/format/dates';
import type { Translate } from '@/i18n';

/** In the phone's own way of writing, but always by the clocks of the place. */
export const placeTime = (time: string, timeZone: string): string =>
  dateIn('', time, {
    weekday: 'long',
    day: '2-digit',
    month: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    timeZone: timeZone || undefined,
  });

export function buildShareText(
  upcoming: ShabbatUpcoming,
  locationLabel: string | null,
  t: Translate,
  language: string,
): string {
  const { candleLighting, havdalah, parasha, parashaHebrew, tzid } = upcoming;
  const portion = [parashaHebrew, parasha && `(${parasha})`].filter(Boolean).join(' ');
  const colon = colonIn(language);
  return [
    `🕯️ ${t('shabbat.candleLighting')}${colon}${placeTime(candleLighting, tzid)}`,
    havdalah && `✨ ${t('shabbat.havdalah')}${colon}${placeTime(havdalah, tzid)}`,
    portion && `📖 ${t('shabbat.parasha')}${colon}${portion}`,
    locationLabel && `📍 ${locationLabel}`,
  ]
    .filter(Boolean)
    .join('\n');
}
