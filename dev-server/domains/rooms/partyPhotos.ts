/*
 * Fills one room with 30 albums of 8 pictures when the service starts, and does nothing if no room
 * has the code or nobody is in it. Members take turns, one album each.
 */
import type { Service } from '../../service';
import { PORTRAIT_COUNT, portraitPath, scenePath } from '../chat/media';
import { store } from '../chat/talk';

const ALBUMS = 30;
const PHOTOS_EACH = 8;
const MINUTE = 60_000;

/** The welcome party's room, which everybody may enter, is full of photos already. */
export function partyPhotos({ world, now }: Service): void {
  const room = [...world.rooms.values()].find(({ settings }) => settings.join_code === 'BIENVENUE');
  const people = [...(room?.members.keys() ?? [])];
  if (!room || people.length === 0) return;
  const began = now() - 24 * 60 * MINUTE;
  for (let album = 0; album < ALBUMS; album += 1) {
    for (let index = 0; index < PHOTOS_EACH; index += 1) {
      // Steps of 5 make neighbouring albums overlap: the first has 0 to 7, the second 5 to 12.
      const number = album * 5 + index;
      const isPortrait = index % 3 === 2;
      const content = isPortrait ? portraitPath(number % PORTRAIT_COUNT) : scenePath(number);
      const metadata = { albumId: `party-${album}`, albumIndex: index, albumTotal: PHOTOS_EACH };
      // Pictures are six seconds apart, albums 35 minutes; the last album falls about seven hours
      // before now.
      const at = began + (album * 35 + index / 10) * MINUTE;
      store(world, { type: 'flight', id: room.id }, people[album % people.length]!, { type: 'image', content, metadata }, at);
    }
  }
}
