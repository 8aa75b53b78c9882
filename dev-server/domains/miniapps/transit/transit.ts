/*
 * Registers the transit routes on the service: stops, lines, timetables, journeys and places. A
 * handler reads and checks its query first, then asks the network or the journey search, and cuts
 * lists to a limit where the client may give one. Answers that depend on the timetable go through
 * "planned", which replaces them with an empty answer and a last date once the requested instant
 * lies beyond the horizon. Nothing is stored between requests; the current time comes from the
 * service.
 */
import type { TimetableHorizon, TransitPlace, TransitRoute, TransitStop } from '../../../../src/miniapps/transit/records';
import { numberField, optional, textField, trimmedField } from '../../../fields';
import { Refusal, type Service } from '../../../service';
import { midnightIn, wallTime } from '../../../../src/core/format/zones';
import { directTrips, itineraries } from './journeys';
import {
  between,
  headsignOf,
  instantOfPassage,
  isServedBy,
  linesAt,
  network,
  passages,
  stops,
  ZONE,
  type Line,
  type Point,
} from './network';
import { cities, sights, streets } from './network.seed';

/** The timetable reaches this many days beyond today. */
const HORIZON_DAYS = 9;
const MAX_ROWS = 100;

/**
 * NFD splits a letter from its accents, which are then dropped, so "Jérusalem" and "jerusalem"
 * compare as equal. Hebrew vowel points go the same way.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
const holds = (texts: (string | null | undefined)[], typed: string) => texts.some((text) => plain(text ?? '').includes(plain(typed)));

/**
 * 10 rows if none are asked for, and a request for 250 gets 100.
 */
const limitOf = (query: URLSearchParams) => Math.min(optional(numberField, query, 'limit', 1) ?? 10, MAX_ROWS);
const pointOf = (query: URLSearchParams, lat = 'lat', lon = 'lon'): Point => ({
  lat: numberField(query, lat, -90, 90),
  lon: numberField(query, lon, -180, 180),
});
/**
 * nearLat alone decides whether a position was given; nearLon is then read too.
 */
const nearOf = (query: URLSearchParams) => (query.has('nearLat') ? pointOf(query, 'nearLat', 'nearLon') : null);

/**
 * Sorts a copy, because sort works in place and the stops and the order they stand in are shared
 * by all requests.
 */
const byDistance = <Place extends Point>(places: Place[], near: Point): Place[] =>
  [...places].sort((one, other) => between(one, near) - between(other, near));

/**
 * Picks the plain route fields, so that the line's stops and offsets do not travel with every
 * answer.
 */
const shown = ({ route_id, route_type, short_name, from_city, to_city, agency_name }: Line): TransitRoute => ({
  route_id,
  route_type,
  short_name,
  from_city,
  to_city,
  agency_name,
});

function lineOf(id: string): Line {
  const line = network.find(({ route_id }) => route_id === id);
  if (!line) throw new Refusal(404, "Cette ligne n'existe pas");
  return line;
}

/** A national timetable in small: three cities with their buses, and the railway between them. */
export function transit(service: Service): void {
  const timeOf = (query: URLSearchParams) => optional(numberField, query, 'at', 0) ?? service.now();

  /** Nothing is known of the days after the last one of the timetable. */
  function planned<Answer extends object>(at: number, answer: () => Answer, none: Answer): Answer & TimetableHorizon {
    // The midnight after the last day covered. If today is the 3rd, the 12th is the last day and
    // the end is the start of the 13th; one millisecond less falls on the 12th again, which is the
    // date shown. The answer is a function so that no search runs beyond the end.
    const end = midnightIn(ZONE, service.now(), HORIZON_DAYS + 1);
    if (at < end) return answer();
    const [year, month, day] = new Date(wallTime(end - 1, ZONE)).toISOString().slice(0, 10).split('-');
    return { ...none, outOfHorizon: true, horizonEndDate: `${day}/${month}/${year}` };
  }

  service.route('GET', '/transit/cities', 'user', () => ({ cities }));
  service.route('GET', '/transit/status', 'user', () => ({
    lastImportDate: new Date(service.now()).toISOString().slice(0, 10),
  }));

  service.route('GET', '/transit/nearest-stops', 'user', ({ query }) => ({
    stops: byDistance(stops, pointOf(query)).slice(0, limitOf(query)),
  }));
  service.route('GET', '/transit/stops-near', 'user', ({ query }) => {
    const here = pointOf(query);
    const radius = optional(numberField, query, 'radiusKm', 0, 100) ?? 2;
    const type = optional(numberField, query, 'routeType');
    // The distance is added to a copy of the stop, as the originals belong to the whole network.
    const near: TransitStop[] = stops
      .map((stop) => ({ ...stop, distance_km: between(stop, here) }))
      .filter((stop) => stop.distance_km <= radius && (type === null || isServedBy(String(stop.stop_id), type)));
    return { stops: byDistance(near, here).slice(0, limitOf(query)) };
  });
  service.route('GET', '/transit/search-stops', 'user', ({ query }) => {
    const typed = trimmedField(query, 'q', 100);
    const near = nearOf(query);
    // With a position given, names are searched within 25 km of it. Digits alone are taken as a
    // stop code, which is looked for everywhere.
    const reach = near ? stops.filter((stop) => /^\d+$/.test(typed) || between(stop, near) < 25) : stops;
    const found = reach.filter(
      (stop) => String(stop.code).startsWith(typed) || holds([stop.name, stop.name_en, stop.name_ar], typed),
    );
    return { stops: (near ? byDistance(found, near) : found).slice(0, limitOf(query)) };
  });

  service.route('GET', '/transit/stop-routes', 'user', ({ query }) => ({
    routes: linesAt(textField(query, 'stopId')).map(shown),
  }));
  service.route('GET', '/transit/route-stops', 'user', ({ query }) => ({
    stops: lineOf(textField(query, 'routeId')).stops.map((stop, index) => ({ ...stop, stop_sequence: index + 1 })),
  }));
  service.route('GET', '/transit/search-routes', 'user', ({ query }) => {
    const typed = trimmedField(query, 'q', 100);
    const found = network.filter(({ short_name }) => short_name?.startsWith(typed));
    return { routes: found.slice(0, limitOf(query)).map(shown) };
  });

  service.route('GET', '/transit/route-schedule', 'user', ({ query }) => {
    const line = lineOf(textField(query, 'routeId'));
    const at = timeOf(query);
    const trips = () =>
      passages(line, 0, at, limitOf(query)).map(({ trip, seconds }) => ({
        trip_pk: trip,
        departure_sec: seconds,
        ...headsignOf(line),
      }));
    return planned(at, () => ({ trips: trips() }), { trips: [] });
  });
  service.route('GET', '/transit/departures', 'user', ({ query }) => {
    const stopId = textField(query, 'stopId');
    const at = timeOf(query);
    const limit = limitOf(query);
    const departures = () =>
      linesAt(stopId)
        .flatMap((line) => {
          const index = line.stops.findIndex(({ stop_id }) => stop_id === stopId);
          // Nobody can board at the last stop, so a line that ends here has no departures; its
          // opposite direction starts here and has them.
          return index === line.stops.length - 1 ? [] : passages(line, index, at, limit);
        })
        .sort((one, other) => instantOfPassage(one) - instantOfPassage(other))
        .slice(0, limit)
        .map(({ line, seconds }) => ({
          departure_sec: seconds,
          route_type: line.route_type,
          route_short_name: line.short_name,
          ...headsignOf(line),
        }));
    return planned(at, () => ({ departures: departures() }), { departures: [] });
  });

  // The order is that of the first four parameters of directTrips and itineraries, into which the
  // tuple is spread; position 2 is the instant that "planned" checks. Trains are allowed unless
  // the query says train=0.
  const journeyOf = (query: URLSearchParams) =>
    [
      pointOf(query, 'fromLat', 'fromLon'),
      pointOf(query, 'toLat', 'toLon'),
      timeOf(query),
      query.get('train') !== '0',
    ] as const;
  service.route('GET', '/transit/trips-between', 'user', ({ query }) => {
    const journey = journeyOf(query);
    return planned(journey[2], () => ({ trips: directTrips(...journey, limitOf(query)) }), { trips: [] });
  });
  service.route('GET', '/transit/route-directions', 'user', ({ query }) => {
    const journey = journeyOf(query);
    const found = () => ({ itineraries: itineraries(...journey, query.get('lang') ?? 'fr') });
    return planned(journey[2], found, { itineraries: [] });
  });

  service.route('GET', '/transit/places-search', 'user', ({ query }) => {
    // The city stands behind the last comma.
    const typed = trimmedField(query, 'q', 200).replace(/,[^,]*$/, '');
    const near = nearOf(query);
    const found: TransitPlace[] = sights
      .filter(([name, nameEn]) => holds([name, nameEn], typed))
      .map(([name, nameEn, lat, lon]) => ({ name, nameEn, lat, lon }))
      .filter((place) => !near || between(place, near) < 25);
    return { places: found.slice(0, limitOf(query)) };
  });
  service.route('GET', '/transit/geocode-street', 'user', ({ query }) => {
    const typed = trimmedField(query, 'q', 200);
    const wanted = textField(query, 'city');
    // The whole name must match, in any language that the city has.
    const city = cities.find((one) => Object.values(one).includes(wanted));
    // A house number at the end is cut off, so "Herzl 12" is searched as "Herzl". An unknown city
    // finds nothing, which is why the city can be relied on below.
    const found = city ? streets.filter((names) => holds(names, typed.replace(/[\s\d]+$/, ''))) : [];
    // The positions are made up around the city's point, a little apart so that they do not
    // coincide: in Haifa the first street lies at 32.815, 34.9985 and the second at 32.819,
    // 34.9955.
    return {
      places: found.map(([name, nameEn], index) => ({
        name: `${name}, ${city!.name}`,
        nameEn: `${nameEn} Street, ${city!.name_en}`,
        lat: city!.lat + 0.004 * (index + 1),
        lon: city!.lon - 0.003 * index,
      })),
    };
  });
}
