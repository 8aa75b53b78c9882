import type { RunningService } from '../dev-server';
import { createUser } from '../dev-server/domains/accounts/accounts';
import { store, talkOf, type Place } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';

const LANGUAGES = ['fr', 'en', 'es', 'he'];
/** Everybody who has the room open tells so this often. */
const MARK_MS = 3000;
const STEP_MS = 50;

interface HallOptions {
  title: string;
  members: number;
  /** Written before anybody comes in. */
  held: number;
  /** Signed up already, and in the room too. */
  guests: number[];
}

interface Traffic {
  messagesPerSecond: number;
  readers: number;
}

/** A concert in one room: thousands are in it, many write, and more read along. */
export function openHall({ service, world }: RunningService, { title, members, held, guests }: HallOptions) {
  const crowd = Array.from({ length: members - guests.length }, (_, index) => {
    const id = world.nextId();
    createUser(world, id, `Voix ${index + 1}`, { preferred_language: LANGUAGES[index % LANGUAGES.length] });
    return id;
  });
  const room = openRoom(service, {
    title,
    date: '2030-06-01',
    context_type: 'concert',
    members: new Map([...guests, ...crowd].map((id) => [id, 'passenger'])),
  });
  const place: Place = { type: 'flight', id: room.id };
  let count = 0;
  const nextLine = () => ({ type: 'text' as const, content: `Ligne ${(count += 1)}${' et la suite'.repeat((count * 7) % 12)}` });
  const writer = () => crowd[(count * 37) % crowd.length]!;
  for (let index = held; index > 0; index -= 1) store(world, place, writer(), nextLine(), Date.now() - index * 10_000);

  const mark = (userId: number) =>
    service.toConversation(place.type, place.id, 'message:read_update', {
      roomId: place.id,
      roomType: place.type,
      userId,
      displayName: world.users.get(userId)!.display_name,
      avatarUrl: null,
      lastReadAt: new Date(service.now()).toISOString(),
    });

  return {
    place,
    crowd,
    get newestLine() {
      return `Ligne ${count}`;
    },
    write: (lines = 1) => {
      for (let line = 0; line < lines; line += 1) talkOf(service).post(place, writer(), nextLine());
    },
    /** Until the returned function is called, people write and read. */
    begin({ messagesPerSecond, readers }: Traffic): () => void {
      const begun = Date.now();
      let written = 0;
      let marked = 0;
      const timer = setInterval(() => {
        const seconds = (Date.now() - begun) / 1000;
        for (; written < seconds * messagesPerSecond; written += 1) this.write();
        for (; marked < (seconds * 1000 * readers) / MARK_MS; marked += 1) mark(crowd[marked % readers]!);
      }, STEP_MS);
      return () => clearInterval(timer);
    },
  };
}
