/*
 * Plans journeys over the network, either as single rides between two points or as whole
 * itineraries with walks and changes. For itineraries, a search in rounds builds ways, which are
 * chains of walking and riding legs with an arrival time, and the chosen ways are then written out
 * as steps in the traveller's language. Both kinds of answer take their vehicles from passages,
 * and both treat points that lie close together as a walk. Times are instants in milliseconds
 * until they are written into the answer.
 */
import type { DirectTrip, ItineraryStep, TransitItinerary, TransitStop } from '../../../../src/miniapps/transit/records';
import { inLanguage, phrase } from '../../../language';
import { between, headsignOf, instantOfPassage, laterOn, network, passages, stops, type Line, type Passage, type Point } from './network';

/** Who has less than this to go walks. */
const WALKING_DISTANCE_KM = 1.2;
const WAY_TO_STOP_KM = 1;
const CHANGE_KM = 0.4;
const WALK_KMH = 4.5;
/**
 * Also the number of search rounds, so a way has at most three changes.
 */
const MOST_RIDES = 4;

/**
 * At this pace 1 km takes 800 seconds, a little over 13 minutes.
 */
const walkMs = (km: number) => (km / WALK_KMH) * 3_600_000;

const stopsAround = (point: Point, km: number) =>
  stops.map((stop) => ({ stop, km: between(point, stop) })).filter((way) => way.km <= km);

const isRail = ({ route_type }: Line) => route_type === 2;

/** Rides without a change; of each line the pair of stops with the least walking. */
export function directTrips(from: Point, to: Point, at: number, withTrains: boolean, limit: number): DirectTrip[] {
  if (between(from, to) < WALKING_DISTANCE_KM) return [];
  return network
    .filter((line) => withTrains || !isRail(line))
    .flatMap((line) => {
      // Every stop paired with every later one of the same line; the way back is a line of its own
      // in the network. A line of 6 stops gives 15 pairs.
      const pairs = line.stops.flatMap((origin, start) =>
        line.stops.slice(start + 1).map((goal, index) => ({
          start,
          end: start + 1 + index,
          toOrigin: between(from, origin),
          fromGoal: between(goal, to),
        })),
      );
      const [best] = pairs
        .filter(({ toOrigin, fromGoal }) => toOrigin <= WAY_TO_STOP_KM && fromGoal <= WAY_TO_STOP_KM)
        .sort((one, other) => one.toOrigin + one.fromGoal - other.toOrigin - other.fromGoal);
      if (!best) return [];
      // The walk to the stop comes first, so a vehicle that leaves before the traveller can be
      // there is not offered. Taking up to the limit from each line is enough, since the merged
      // list is sorted and cut to the same limit.
      return passages(line, best.start, at + walkMs(best.toOrigin), limit).map((passage) => ({ passage, ...best }));
    })
    .sort((one, other) => instantOfPassage(one.passage) - instantOfPassage(other.passage))
    .slice(0, limit)
    .map(({ passage, start, end, toOrigin, fromGoal }) => {
      const { line } = passage;
      const [origin, goal] = [line.stops[start]!, line.stops[end]!];
      return {
        ...headsignOf(line),
        route_id: line.route_id,
        route_type: line.route_type,
        route_short_name: line.short_name,
        departure_sec: passage.seconds,
        arrival_sec: laterOn(passage, end),
        origin_stop_id: origin.stop_id,
        origin_stop_code: origin.code,
        origin_stop_lat: origin.lat,
        origin_stop_lon: origin.lon,
        origin_stop_name: origin.name,
        origin_stop_name_en: origin.name_en,
        origin_stop_name_ar: origin.name_ar,
        origin_walk_km: toOrigin,
        dest_stop_id: goal.stop_id,
        dest_stop_code: goal.code,
        dest_stop_lat: goal.lat,
        dest_stop_lon: goal.lon,
        dest_stop_name: goal.name,
        dest_stop_name_en: goal.name_en,
        dest_stop_name_ar: goal.name_ar,
        dest_walk_km: fromGoal,
        stops_between: end - start,
      };
    });
}

/**
 * Either a walk or a ride, told apart by the key "ride". A walk with toStop null leads to the
 * destination; a ride goes from the passage's stopIndex to end, both indexes into the stops of its
 * line.
 */
type Leg = { from: Point; to: Point; toStop: TransitStop | null } | { ride: Passage; end: number };

interface Way {
  /** When the traveller is there. */
  time: number;
  legs: Leg[];
}

/**
 * Returns a new way and leaves the old one alone, because several ways may grow from the same
 * beginning.
 */
function walkTo(way: Way, from: Point, stop: TransitStop | null, to: Point): Way {
  const km = between(from, to);
  return { time: way.time + walkMs(km), legs: [...way.legs, { from, to, toStop: stop }] };
}

/** The earliest arrival with one ride, with two … : each round rides on from where the one before has come. */
function waysBetween(from: Point, to: Point, at: number, withTrains: boolean): Way[] {
  const found: Way[] = [];
  // Earliest arrival at a stop over all rounds, whereas "reached" holds just the stops that the
  // last round improved. An equal time is turned down, so the way with fewer rides stays.
  const best = new Map<TransitStop, number>();
  let reached = new Map<TransitStop, Way>();
  const reach = (into: Map<TransitStop, Way>, stop: TransitStop, way: Way) => {
    if (way.time >= (best.get(stop) ?? Infinity)) return;
    best.set(stop, way.time);
    into.set(stop, way);
  };
  for (const { stop } of stopsAround(from, WAY_TO_STOP_KM)) {
    reach(reached, stop, walkTo({ time: at, legs: [] }, from, stop, stop));
  }

  for (let ride = 1; ride <= MOST_RIDES && reached.size > 0; ride += 1) {
    // Kept apart from "reached" so that a stop gained in this round cannot be boarded from before
    // the next one; that makes a round exactly one ride.
    const next = new Map<TransitStop, Way>();
    for (const line of network) {
      if (isRail(line) && !withTrains) continue;
      let aboard: { passage: Passage; way: Way } | null = null;
      for (const [index, stop] of line.stops.entries()) {
        // Getting off is handled before getting on, so a vehicle boarded at this stop first counts
        // as arriving at the following one.
        if (aboard) {
          const { passage, way } = aboard;
          const time = instantOfPassage({ day: passage.day, seconds: laterOn(passage, index) });
          reach(next, stop, { time, legs: [...way.legs, { ride: passage, end: index }] });
        }
        const way = reached.get(stop);
        const [passage] = way && index < line.stops.length - 1 ? passages(line, index, way.time, 1) : [];
        if (!way || !passage) continue;
        // When the vehicle already boarded calls at this stop. If the one that can be caught here
        // passes earlier, the traveller is better off in it for the rest of the line. Waiting time
        // is covered, since passages looks from the arrival at the stop.
        const rides = aboard && instantOfPassage({ day: aboard.passage.day, seconds: laterOn(aboard.passage, index) });
        if (rides === null || instantOfPassage(passage) < rides) aboard = { passage, way };
      }
    }
    // A copy, because going through a Map also visits entries added on the way, and walks would
    // then be chained to walks.
    const alighted = [...next];
    for (const [stop, way] of alighted) {
      for (const { stop: other } of stopsAround(stop, CHANGE_KM)) reach(next, other, walkTo(way, stop, other, other));
    }
    // A way that ends with a change on foot is left out: its last ride's stop has its own walk to
    // the destination if it is near enough.
    const arrivals = stopsAround(to, WAY_TO_STOP_KM).flatMap(({ stop }) => {
      const way = next.get(stop);
      return way && 'ride' in way.legs.at(-1)! ? [walkTo(way, stop, null, to)] : [];
    });
    const [first] = arrivals.sort((one, other) => one.time - other.time);
    // A further ride must bring an earlier arrival to be kept. So the first entry has the fewest
    // rides and the last one arrives soonest.
    if (first && first.time < (found.at(-1)?.time ?? Infinity)) found.push(first);
    reached = next;
  }
  return found;
}

const walkToPhrase = phrase('Marche jusqu’à', 'Walk to', 'Camina hasta', 'Пешком до', 'ללכת אל', 'امش إلى');
const walkToGoal = phrase(
  'Marche jusqu’à destination',
  'Walk to your destination',
  'Camina hasta tu destino',
  'Пешком до места назначения',
  'ללכת אל היעד',
  'امش إلى وجهتك',
);

/**
 * Only Hebrew and Arabic have names of their own here; other languages read the English one, as in
 * "Marche jusqu’à Habima Square". A missing name falls back to the Hebrew.
 */
const nameIn = (language: string, stop: TransitStop): string =>
  (language === 'he' ? stop.name : language === 'ar' ? stop.name_ar : stop.name_en) ?? stop.name;

function stepOf(leg: Leg, language: string): ItineraryStep {
  if (!('ride' in leg)) {
    const { from, to, toStop } = leg;
    return {
      mode: 'walking',
      instruction: toStop ? `${inLanguage(walkToPhrase, language)} ${nameIn(language, toStop)}` : inLanguage(walkToGoal, language),
      distanceMeters: Math.round(between(from, to) * 1000),
      startLat: from.lat,
      startLon: from.lon,
      endLat: to.lat,
      endLon: to.lon,
    };
  }
  const { ride, end } = leg;
  const { line, stopIndex, day } = ride;
  const [start, goal] = [line.stops[stopIndex]!, line.stops[end]!];
  return {
    mode: 'transit',
    vehicleType: isRail(line) ? 'HEAVY_RAIL' : 'BUS',
    line: line.short_name,
    headsign: nameIn(language, line.stops.at(-1)!),
    departureTime: new Date(instantOfPassage(ride)).toISOString(),
    arrivalTime: new Date(instantOfPassage({ day, seconds: laterOn(ride, end) })).toISOString(),
    departureStop: nameIn(language, start),
    arrivalStop: nameIn(language, goal),
    originStopCode: start.code,
    destStopCode: goal.code,
    routeId: line.route_id,
    originStopId: start.stop_id,
    destStopId: goal.stop_id,
  };
}

/** From door to door: the way with the fewest changes by bus, the same with trains, and the fastest. */
export function itineraries(from: Point, to: Point, at: number, withTrains: boolean, language: string): TransitItinerary[] {
  // The duration runs from the requested instant, so waiting for the first vehicle counts. Walks
  // of 20 metres or less are left out of the steps, though their time stays in the total.
  const write = (way: Way, kind: string): TransitItinerary => ({
    kind,
    usesTrain: way.legs.some((leg) => 'ride' in leg && isRail(leg.ride.line)),
    durationSec: Math.round((way.time - at) / 1000),
    walkOnly: way.legs.every((leg) => !('ride' in leg)),
    steps: way.legs
      .filter((leg) => 'ride' in leg || between(leg.from, leg.to) > 0.02)
      .map((leg) => stepOf(leg, language)),
  });
  if (between(from, to) < WALKING_DISTANCE_KM) return [write(walkTo({ time: at, legs: [] }, from, null, to), 'walk')];

  const byBus = waysBetween(from, to, at, false);
  const byAny = withTrains ? waysBetween(from, to, at, true) : [];
  const found: TransitItinerary[] = [];
  const offer = (way: Way | undefined, kind: string) => {
    const itinerary = way && write(way, kind);
    // Two itineraries are the same if they take the same lines at the same departures. Walks add
    // just empty places to this key, so their distances do not matter.
    const rides = (one: TransitItinerary) => one.steps.map(({ routeId, departureTime }) => [routeId, departureTime]).join();
    if (itinerary && !found.some((one) => rides(one) === rides(itinerary))) found.push(itinerary);
  };
  offer(byBus[0], 'busFewerTransfers');
  const train = byAny.find(({ legs }) => legs.some((leg) => 'ride' in leg && isRail(leg.ride.line)));
  offer(train, 'trainFewerTransfers');
  // Offered last, so if the fastest way is already in the list it keeps its earlier kind and no
  // "fastest" entry appears.
  offer((withTrains ? byAny : byBus).at(-1), 'fastest');
  return found;
}
