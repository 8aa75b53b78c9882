import type { ExtractedMeeting } from '../../../../src/business/agenda/records';
import { dayFrom } from '../../../days';
import { LANGUAGES } from '../../../language';

const SUNDAY = Date.UTC(2026, 0, 4, 12);
const DAY = 24 * 60 * 60 * 1000;

const person = /(?<!\p{L})(?:avec|with|con|с|עם|مع) (\p{Lu}[\p{L}-]*|[\u0590-\u06ff]+)/u;
const tomorrow = /demain|tomorrow|mañana|завтра|מחר|غد/i;
const clock = /(\d{1,2})\s?(?:(?:h|:)\s?(\d{2})?|(am|pm))/i;
const place = /bureau|office|oficina|офис|משרד|مكتب|showroom|atelier/i;
const kinds: [type: string, words: RegExp][] = [
  ['video', /visio|vidéo|video|zoom|видео|וידאו|فيديو/i],
  ['phone', /téléphone|phone|teléfono|телефон|טלפון|هاتف/i],
];

/** How many days until the weekday that a message names, in any language of the app; the same day means next week. */
function daysUntilNamed(text: string, now: number): number | null {
  const lower = text.toLowerCase();
  for (let weekday = 0; weekday < 7; weekday += 1) {
    const names = LANGUAGES.map((language) =>
      new Date(SUNDAY + weekday * DAY).toLocaleDateString(language, { weekday: 'long', timeZone: 'UTC' }).toLowerCase(),
    );
    // The last letter follows the case in some languages.
    if (names.some((name) => lower.includes(name.slice(0, -1)))) return (weekday - new Date(now).getDay() + 6) % 7 + 1;
  }
  return tomorrow.test(text) ? 1 : null;
}

/** Finds who, when and where in a few words, well enough to try out what the app makes of them. */
export function readMeeting(text: string, now: number): ExtractedMeeting {
  const who = person.exec(text);
  const inDays = daysUntilNamed(text, now);
  const [, hour, minutes = '00', half] = clock.exec(text) ?? [];
  const hours = hour && (Number(hour) % (half ? 12 : 24)) + (half?.toLowerCase() === 'pm' ? 12 : 0);
  return {
    title: who ? text.slice(0, who.index + who[0].length) : text.slice(0, 60),
    meeting_date: inDays === null ? null : dayFrom(now, inDays),
    start_time: hour ? `${String(hours).padStart(2, '0')}:${minutes}` : null,
    location: place.exec(text)?.[0] ?? null,
    meeting_type: kinds.find(([, words]) => words.test(text))?.[0] ?? null,
    contact_name: who?.[1] ?? null,
    description: text,
    duration_minutes: null,
  };
}
