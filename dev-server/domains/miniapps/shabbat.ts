/*
 * Serves a user's Shabbat settings together with the candle lighting, havdalah and portion that
 * follow from the saved position. Settings live in a map made when the domain is registered, so
 * they last as long as the process. The PUT route merges checked changes into that map. The GET
 * route reads it and, if a position is there, works out zone, Saturday, sunsets and portion afresh
 * from the service's clock.
 */
import type { ShabbatSettings, ShabbatUpcoming } from '../../../src/miniapps/shabbat/records';
import { distanceKm } from '../../distance';
import { choiceField, flagField, numberField, optional, trimmedField } from '../../fields';
import { Refusal, type Service } from '../../service';
import { portions } from './portions.seed';
import { DAY_MS, wallTime } from '../../../src/core/format/zones';

const MINUTE_MS = 60_000;
const CANDLES_BEFORE_SUNSET_MS = 18 * MINUTE_MS;
const HAVDALAH_AFTER_SUNSET_MS = 42 * MINUTE_MS;
const SATURDAY = 6;

/** A place of each zone that a traveller may stand in. */
const zones: [zone: string, lat: number, lon: number][] = [
  ['Asia/Jerusalem', 31.9, 34.9],
  ['Europe/Paris', 48.9, 2.3],
  ['Europe/London', 51.5, -0.1],
  ['Europe/Madrid', 40.4, -3.7],
  ['Europe/Berlin', 52.5, 13.4],
  ['Europe/Moscow', 55.8, 37.6],
  ['Africa/Casablanca', 33.6, -7.6],
  ['Asia/Dubai', 25.2, 55.3],
  ['America/New_York', 40.7, -74],
  ['America/Chicago', 41.9, -87.6],
  ['America/Los_Angeles', 34.1, -118.2],
  ['America/Sao_Paulo', -23.5, -46.6],
  ['Asia/Tokyo', 35.7, 139.7],
  ['Australia/Sydney', -33.9, 151.2],
];

/**
 * The nearest sample place lends its zone, so the answer is an approximation: a point in Rome gets
 * Europe/Paris. On a tie the earlier entry stays.
 */
const zoneOf = (lat: number, lon: number): string =>
  zones.reduce((nearest, zone) =>
    distanceKm(zone[1], zone[2], lat, lon) < distanceKm(nearest[1], nearest[2], lat, lon) ? zone : nearest,
  )[0];

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Sunset of a calendar day, which is named by its midnight in UTC, to a few minutes; in the far north the sun is let go down. */
function sunset(day: number, lat: number, lon: number): number {
  const yearDay = (day - Date.UTC(new Date(day).getUTCFullYear(), 0, 1)) / DAY_MS + 1;
  const season = radians((360 / 365) * (yearDay - 81));
  const declination = radians(23.44 * Math.sin(season));
  const equationOfTime = 9.87 * Math.sin(2 * season) - 7.53 * Math.cos(season) - 1.5 * Math.sin(season);
  // Cosine of the angle the earth turns between solar noon and sunset. Beyond 1 or -1 the sun does
  // not cross the horizon that day; unclamped, acos would give NaN and toISOString would later
  // throw.
  const cosine =
    (Math.sin(radians(-0.83)) - Math.sin(radians(lat)) * Math.sin(declination)) /
    (Math.cos(radians(lat)) * Math.cos(declination));
  const halfDay = (Math.acos(Math.min(1, Math.max(-1, cosine))) * 180) / Math.PI;
  // One degree is four minutes, counted from noon in UTC. On yearDay 81 at latitude 0 and
  // longitude 0, halfDay is 90.83 and equationOfTime -7.53, so 720 + 363.3 + 7.5 minutes gives
  // about 18:11 UTC.
  return day + (12 * 60 + (halfDay - lon) * 4 - equationOfTime) * MINUTE_MS;
}

/**
 * Built once, because portionOf may format every day of a Hebrew year with it.
 */
const hebrewDay = new Intl.DateTimeFormat('en-u-ca-hebrew', { day: 'numeric', month: 'long', timeZone: 'UTC' });

/** Counted in weeks from the feast that begins the reading anew, without the weeks that read two portions. */
function portionOf(saturday: number): (typeof portions)[number] {
  // Walks back day by day to 23 Tishri. A Saturday five days after it counts 5/7 of a week,
  // rounded up to 1, hence index 0; 23 Tishri itself would give -1 and is held at 0.
  let weeks = 0;
  for (let day = saturday; !hebrewDay.format(day).startsWith('23 Tishri'); day -= DAY_MS) weeks += 1 / 7;
  return portions[Math.min(portions.length - 1, Math.max(0, Math.ceil(weeks) - 1))]!;
}

/** The Shabbat that goes on, or else the next one. */
function upcomingAt(now: number, lat: number, lon: number): ShabbatUpcoming {
  const tzid = zoneOf(lat, lon);
  // The local calendar day, written as midnight in UTC, which is the form that sunset and
  // portionOf expect.
  const today = Math.floor(wallTime(now, tzid) / DAY_MS) * DAY_MS;
  const havdalahOn = (saturday: number) => sunset(saturday, lat, lon) + HAVDALAH_AFTER_SUNSET_MS;
  // Wednesday is 3, so three days are added; on a Saturday none are, and the next line moves on a
  // week once havdalah has passed.
  let saturday = today + (SATURDAY - new Date(today).getUTCDay()) * DAY_MS;
  if (havdalahOn(saturday) < now) saturday += 7 * DAY_MS;
  const [parasha, parashaHebrew] = portionOf(saturday);
  const minute = (time: number) => new Date(Math.round(time / MINUTE_MS) * MINUTE_MS).toISOString();
  return {
    candleLighting: minute(sunset(saturday - DAY_MS, lat, lon) - CANDLES_BEFORE_SUNSET_MS),
    havdalah: minute(havdalahOn(saturday)),
    parasha,
    parashaHebrew,
    tzid,
  };
}

const atFirst: ShabbatSettings = {
  shabbat_lat: null,
  shabbat_lng: null,
  shabbat_location_label: null,
  shabbat_reminder_enabled: false,
  shabbat_reminder_days_before: 1,
};

export function shabbat(service: Service): void {
  const stored = new Map<number, ShabbatSettings>();
  // The defaults are one object shared by all users, so it must be copied and not changed, as the
  // PUT route does.
  const settingsOf = (userId: number) => stored.get(userId) ?? atFirst;

  service.route('GET', '/shabbat/settings', 'user', ({ userId }) => {
    const settings = settingsOf(userId);
    const { shabbat_lat: lat, shabbat_lng: lng } = settings;
    const hasPlace = typeof lat === 'number' && typeof lng === 'number';
    return { settings, upcoming: hasPlace ? upcomingAt(service.now(), lat, lng) : null };
  });

  service.route('PUT', '/shabbat/settings', 'user', ({ userId, body }) => {
    const changes: Partial<ShabbatSettings> = {};
    if (body.reminderEnabled !== undefined) changes.shabbat_reminder_enabled = flagField(body, 'reminderEnabled');
    if (body.reminderDaysBefore !== undefined) {
      changes.shabbat_reminder_days_before = numberField(body, 'reminderDaysBefore', 0, 6);
    }
    // A position is replaced as a whole, label included, so that an old label cannot stay with a
    // new place. A lng without a lat is not looked at.
    if (body.lat !== undefined) {
      choiceField(body, 'source', ['auto', 'manual']);
      changes.shabbat_lat = numberField(body, 'lat', -90, 90);
      changes.shabbat_lng = numberField(body, 'lng', -180, 180);
      changes.shabbat_location_label = optional(trimmedField, body, 'locationLabel', 200);
    }
    if (Object.keys(changes).length === 0) throw new Refusal(400, 'Rien à enregistrer');
    stored.set(userId, { ...settingsOf(userId), ...changes });
    return { success: true };
  });
}
