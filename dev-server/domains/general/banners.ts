/*
 * Serves the campaigns that fit a place and kind of room, and counts how often each is seen or
 * clicked. Each campaign gets an id at start, which ties together its entry in `known` and its
 * counters in `events`. The GET route filters the campaigns, then has `pictureOf` draw and publish
 * the pictures it needs; the POST route takes the same id back.
 */
import type { Banner, BannerPosition } from '../../../src/core/api/bannersApi';
import { choiceField, idField } from '../../fields';
import { inLanguage } from '../../language';
import { Refusal, type Service } from '../../service';
import { campaigns, drawBanner, type Campaign } from './banners.seed';

const SECONDS_EACH = 6;
const POSITIONS: BannerPosition[] = ['top', 'feed', 'bottom'];

/** What the service's partners have to say at each place of a room. */
export function banners(service: Service): void {
  const { world, files } = service;
  const known = new Map<number, Campaign>();
  const events = new Map<number, { impression: number; click: number }>();
  const drawn = new Map<string, string>();

  for (const campaign of campaigns) {
    const id = world.nextId();
    known.set(id, campaign);
    events.set(id, { impression: 0, click: 0 });
  }

  function pictureOf(id: number, campaign: Campaign, position: BannerPosition, language: string | undefined): string {
    const words = inLanguage(campaign.words, language);
    // Top and bottom share one strip, so the key holds only whether it is a poster. The words
    // stand in for the language: two languages with the same wording share a picture.
    const key = `${id} ${position === 'feed'} ${words}`;
    // Publishes only when no path is known for the key; otherwise each request would store another
    // copy of the same picture.
    const path = drawn.get(key) ?? files.publish({ mimeType: 'image/svg+xml', content: drawBanner(campaign, words, position) });
    drawn.set(key, path);
    return path;
  }

  service.route('GET', '/banners/active', 'user', ({ query, userId }) => {
    const position = choiceField(query, 'position', POSITIONS);
    const contextType = query.get('contextType') ?? '';
    const language = world.users.get(userId)?.preferred_language;
    // A campaign must list the position, and one without `contexts` fits any kind of room.
    const active: Banner[] = [...known]
      .filter(([, { positions, contexts }]) => positions.includes(position) && (!contexts || contexts.includes(contextType)))
      .map(([id, campaign]) => ({
        id,
        image_url: pictureOf(id, campaign, position, language),
        link_url: campaign.link,
        title: inLanguage(campaign.words, language),
      }));
    return { banners: active, carouselIntervalSeconds: SECONDS_EACH };
  });

  service.route('POST', '/banners/:id/event', 'user', ({ params, body }) => {
    const counts = events.get(idField(params, 'id'));
    if (!counts) throw new Refusal(404, "Cette bannière n'est plus diffusée");
    counts[choiceField(body, 'type', ['impression', 'click'])] += 1;
    return {};
  });
}
