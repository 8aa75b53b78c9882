import type { ShabbatUpcoming } from '@/core/api/records/miniapps';
import { dateIn } from '@/core/format/dates';
import type { Translate } from '@/i18n';

/** In the phone's own way of writing, but always by the clocks of the place. */
export const placeTime = (time: string, timeZone: string): string =>
  dateIn([], time, {
    weekday: 'long',
    day: '2-digit',
    month: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    timeZone: timeZone || undefined,
  });

export function buildShareText(upcoming: ShabbatUpcoming, locationLabel: string | null, t: Translate): string {
  const { candleLighting, havdalah, parasha, parashaHebrew, tzid } = upcoming;
  const portion = [parashaHebrew, parasha && `(${parasha})`].filter(Boolean).join(' ');
  return [
    `🕯️ ${t('shabbat.candleLighting')} : ${placeTime(candleLighting, tzid)}`,
    havdalah && `✨ ${t('shabbat.havdalah')} : ${placeTime(havdalah, tzid)}`,
    portion && `📖 ${t('shabbat.parasha')} : ${portion}`,
    locationLabel && `📍 ${locationLabel}`,
  ]
    .filter(Boolean)
    .join('\n');
}
