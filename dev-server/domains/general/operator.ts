import type { Banner } from '../../../src/core/api/bannersApi';
import { choiceField, trimmedField } from '../../fields';
import { Refusal, type Service } from '../../service';

const MAX_VIDEO_SECONDS = 120;

const banners: (Banner & { position: string; contexts?: string[] })[] = [
  {
    id: 1,
    position: 'top',
    image_url: '/uploads/seed/scene-2.png',
    link_url: 'https://www.example.org/',
    title: 'Des escapades toute l’année',
  },
  { id: 2, position: 'top', image_url: '/uploads/seed/scene-5.png', link_url: null, title: 'Bon voyage avec Orvane' },
  { id: 3, position: 'bottom', image_url: '/uploads/seed/scene-7.png', link_url: null, title: 'La mer vous attend' },
  {
    id: 4,
    position: 'feed',
    image_url: '/uploads/seed/scene-4.png',
    link_url: 'https://www.example.org/',
    title: 'Vos photos en album',
  },
  {
    id: 5,
    position: 'bottom',
    contexts: ['flight'],
    image_url: '/uploads/seed/scene-1.png',
    link_url: null,
    title: 'Un salon calme avant le départ',
  },
];

/** What the operator decides for everybody: banners and limits. */
export function operator(service: Service): void {
  const events: Record<string, number> = {};

  service.route('GET', '/banners/active', 'user', ({ query }) => {
    const position = query.get('position');
    const context = query.get('contextType') ?? '';
    const active = banners.filter(
      (one) => (!position || one.position === position) && (!one.contexts || one.contexts.includes(context)),
    );
    return {
      banners: active.map(({ id, image_url, link_url, title }) => ({ id, image_url, link_url, title })),
      carouselIntervalSeconds: 6,
    };
  });

  service.route('POST', '/banners/:id/event', 'user', ({ params, body }) => {
    if (!banners.some(({ id }) => id === Number(params.id))) throw new Refusal(404, "Cette bannière n'existe pas");
    const key = `${params.id}:${choiceField(body, 'type', ['impression', 'click'])}`;
    events[key] = (events[key] ?? 0) + 1;
    return { count: events[key] };
  });

  service.route('POST', '/public/platform/contact', 'nobody', ({ body }) => {
    trimmedField(body, 'message');
    return {};
  });

  service.route('GET', '/settings/public', 'user', () => ({ videoMaxDurationSeconds: MAX_VIDEO_SECONDS }));
}
