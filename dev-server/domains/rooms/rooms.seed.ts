/*
 * Builds the rooms a world starts with: flights for a week and a fixed set of gatherings, all
 * dated from the given moment. It only returns the records and adds nothing to the world, whose
 * users must already be there because the members are taken from them. Nothing is random: members,
 * covers and the choice of flights follow from positions in the lists, so the same users and day
 * give the same rooms.
 */
import { dayFrom } from '../../days';
import type { RoomRecord, World } from '../../world';
import { airports, timetable } from './flights.seed';

/**
 * Today comes on top, so flights cover seven days.
 */
const DAYS_AHEAD = 6;
/** These have a room every day; of the others, one in four. */
const ALWAYS_BUSY = ['LY386', 'LY324', 'AF006'];

interface Gathering {
  title: string;
  context_type: string;
  /** Days from today: the first and, where there is one, the last. */
  days: [first: number, last?: number];
  place: [label: string, latitude: number, longitude: number];
  /**
   * An upper bound: with fewer seeded people the room is smaller.
   */
  guests: number;
  /**
   * This field, join_code and event_type go into the room's settings under these very names, so
   * renaming one here changes the setting that other code reads.
   */
  is_public?: boolean;
  join_code?: string;
  caption?: string;
  event_type?: string;
}

/**
 * The order matters: a gathering's position decides who is in it and which cover it gets.
 * partyPhotos finds its room by the code BIENVENUE.
 */
const gatherings: Gathering[] = [
  {
    title: 'AZUR-MED-7',
    context_type: 'cruise',
    days: [-2, 5],
    place: ['Port de Marseille', 43.3117, 5.3667],
    guests: 17,
    caption: 'Sept jours, cinq escales',
  },
  { title: 'FJORDS-12', context_type: 'cruise', days: [4, 15], place: ['Port du Havre', 49.4836, 0.1106], guests: 9 },
  {
    title: 'FESTIVAL2026',
    context_type: 'concert',
    days: [1, 3],
    place: ['Hippodrome de Longchamp, Paris', 48.8578, 2.2308],
    guests: 21,
    is_public: true,
    caption: 'Trois jours de musique en plein air',
  },
  {
    title: 'NUIT-DU-JAZZ',
    context_type: 'concert',
    days: [0],
    place: ['New Morning, Paris', 48.8735, 2.3531],
    guests: 12,
    is_public: true,
  },
  {
    title: 'OPERA-CARMEN',
    context_type: 'concert',
    days: [2],
    place: ['Opéra Bastille, Paris', 48.8525, 2.3696],
    guests: 6,
  },
  {
    title: 'PSG-OM',
    context_type: 'sport',
    days: [0],
    place: ['Parc des Princes, Paris', 48.8414, 2.253],
    guests: 19,
    is_public: true,
    caption: 'Le match de la saison',
  },
  {
    title: 'SEMI-MARATHON',
    context_type: 'sport',
    days: [3],
    place: ['Bois de Vincennes, Paris', 48.8283, 2.4331],
    guests: 14,
    is_public: true,
  },
  {
    title: 'MACCABI-HAPOEL',
    context_type: 'sport',
    days: [1],
    place: ['Stade Bloomfield, Tel Aviv', 32.0517, 34.7618],
    guests: 11,
  },
  {
    title: 'SOIREE ENTRE AMIS - BIENVENUE #ORVN',
    context_type: 'other',
    days: [0, 6],
    place: ['Canal Saint-Martin, Paris', 48.8704, 2.3655],
    guests: 16,
    is_public: true,
    join_code: 'BIENVENUE',
    caption: 'Premier verre offert aux nouveaux',
    event_type: 'Soiree entre amis',
  },
  {
    title: 'MARIAGE - LUCÍA ET HUGO #7QKD',
    context_type: 'other',
    days: [5, 6],
    place: ['Domaine des Tilleuls, Versailles', 48.8049, 2.1204],
    guests: 13,
    join_code: 'LUCIAHUGO',
    event_type: 'Mariage',
  },
  {
    title: "SEMINAIRE D'ENTREPRISE - ATELIER #M3XB",
    context_type: 'other',
    days: [2, 3],
    place: ['Cité Internationale, Lyon', 45.7854, 4.8539],
    guests: 8,
    event_type: "Seminaire d'entreprise",
  },
];

/** Flights of today and the coming days, and what else brings people together, with seeded people inside. */
export function seedRooms(world: World, now: number): Pick<RoomRecord, 'title' | 'date' | 'context_type'>[] {
  const people = [...world.users.values()].filter(({ seeded, account_kind }) => seeded && account_kind !== 'pro');
  // 26 hours back, which is earlier than the first party photos, dated 24 hours back.
  const created_at = new Date(now - 26 * 60 * 60 * 1000).toISOString();

  // Takes people as from a ring: with 10 of them, 4 from start 8 are those at 8, 9, 0 and 1. The
  // count stops at the number of people, so nobody is taken twice, and with no people the map is
  // empty.
  const some = (count: number, start: number, role: string) =>
    new Map(
      Array.from({ length: Math.min(count, people.length) }, (_, index) => [
        people[(start + index) % people.length]!.id,
        role,
      ]),
    );

  // Adding the day shifts the choice, so a row's turn comes every fourth day: the row at index 3
  // has rooms on days 1 and 5. The index used further down counts only the flights kept for that
  // day.
  const flights = Array.from({ length: DAYS_AHEAD + 1 }, (_, day) =>
    timetable
      .filter(([number], index) => ALWAYS_BUSY.includes(number) || (index + day) % 4 === 0)
      .map(([title, from], index) => {
        // The room is placed at the airport of departure, which is where a search nearby will find
        // it.
        const [city, latitude, longitude] = airports[from]!;
        // Flights get 4 to 12 members: the third of a day has 4 + 10 % 9 = 5. The start moves with
        // day and index, so that rooms do not all hold the same people.
        return {
          title,
          date: dayFrom(now, day),
          context_type: 'flight',
          created_at,
          members: some(4 + ((index * 5) % 9), day * 7 + index * 3, 'passenger'),
          settings: { location_label: `${city} (${from})`, latitude, longitude },
        };
      }),
  ).flat();

  // What is not named here stays in settings, and a key that a gathering lacks is then missing
  // from the room as well.
  const others = gatherings.map(
    ({ title, context_type, days: [first, last], place, guests, caption, ...settings }, index) => {
      const members = some(guests, index * 5, 'guest');
      // Only gatherings of the kind "other" have an owner, their first member. The others get null
      // as creator, so one member's approval alone does not settle a request there.
      const owner = context_type === 'other' ? [...members.keys()][0] : undefined;
      // Setting a key that exists changes the role but not the place, so the owner remains first.
      if (owner !== undefined) members.set(owner, 'owner');
      const [location_label, latitude, longitude] = place;
      // Without a caption there is no cover at all. Eight pictures go round: the gathering at
      // index 8 gets scene-1 again.
      const cover = caption
        ? { cover_photo_caption: caption, cover_photo_url: `/uploads/seed/scene-${(index % 8) + 1}.png` }
        : {};
      // The last day is compared with undefined because 0, meaning today, is a valid value.
      return {
        title,
        date: dayFrom(now, first),
        end_date: last === undefined ? null : dayFrom(now, last),
        context_type,
        created_at,
        created_by: owner ?? null,
        members,
        settings: { location_label, latitude, longitude, ...cover, ...settings },
      };
    },
  );
  return [...flights, ...others];
}
