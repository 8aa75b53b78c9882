/*
 * Holds the seeded campaigns, each worded in six languages, and draws one as an SVG picture. The
 * caller picks the wording and the position; the drawing takes its size, layout and text direction
 * from those two, and its icon and colours from the campaign.
 */
import type { BannerPosition } from '../../../src/core/api/bannersApi';
import { phrase, type Phrase } from '../../language';

export interface Campaign {
  words: Phrase;
  icon: string;
  colors: [from: string, to: string];
  link: string | null;
  positions: BannerPosition[];
  /** The kinds of room it is for; all when not given. */
  contexts?: string[];
}

export const campaigns: Campaign[] = [
  {
    words: phrase(
      'Une valise plus légère : -20 %',
      'A lighter suitcase: 20% off',
      'Una maleta más ligera: -20 %',
      'Чемодан полегче: -20 %',
      'מזוודה קלה יותר: 20% הנחה',
      'حقيبة أخف: خصم 20٪',
    ),
    icon: '🧳',
    colors: ['#1d4e89', '#00b2ca'],
    link: 'https://example.com/valises',
    positions: ['top', 'feed'],
    contexts: ['flight', 'cruise', ''],
  },
  {
    words: phrase(
      'Ta navette pour le centre dès 9 €',
      'Your shuttle downtown from €9',
      'Tu lanzadera al centro desde 9 €',
      'Трансфер в центр от 9 €',
      'הסעה למרכז החל מ־9 €',
      'حافلتك إلى المركز من 9 يورو',
    ),
    icon: '🚌',
    colors: ['#f79256', '#fb5e5e'],
    link: 'https://example.com/navette',
    positions: ['top', 'bottom', 'feed'],
  },
  {
    words: phrase(
      'Un café offert avec Orvane',
      'A free coffee with Orvane',
      'Un café gratis con Orvane',
      'Кофе в подарок с Orvane',
      'קפה במתנה עם Orvane',
      'قهوة مجانية مع Orvane',
    ),
    icon: '☕',
    colors: ['#5f0f40', '#9a031e'],
    link: null,
    positions: ['bottom', 'feed'],
  },
];

/** A thin strip, or a poster between the messages. */
export function drawBanner({ icon, colors }: Campaign, words: string, position: BannerPosition): Buffer {
  // The feed gets a tall poster, the other positions a wide strip.
  const [width, height] = position === 'feed' ? [800, 1000] : [1200, 180];
  const text = (x: number, y: number, size: number, content: string) =>
    `<text x="${x}" y="${y}" font-size="${size}" text-anchor="middle" dominant-baseline="central">${content}</text>`;
  // Cuts before each of the last two words, so that a poster's text stacks: "A lighter suitcase:
  // 20% off" gives "A lighter suitcase:", "20%" and "off", drawn at heights 640, 724 and 808. A
  // strip keeps its words on one line.
  const lines = position === 'feed' ? words.split(/ (?=\S+(?: \S+)?$)/) : [words];
  const content =
    position === 'feed'
      ? text(width / 2, 380, 260, icon) + lines.map((line, index) => text(width / 2, 640 + index * 84, 58, line)).join('')
      : text(110, height / 2, 92, icon) + text(width / 2 + 60, height / 2, 50, words);
  // Hebrew and Arabic letters lie in the tested range, so a single one of them turns the whole
  // text right to left. The gradient runs from the first colour at the top left to the second at
  // the bottom right.
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<linearGradient id="g" x2="1" y2="1"><stop stop-color="${colors[0]}"/><stop offset="1" stop-color="${colors[1]}"/></linearGradient>
<rect width="100%" height="100%" fill="url(#g)"/>
<g fill="#fff" direction="${/[\u0590-\u06ff]/.test(words) ? 'rtl' : 'ltr'}" font-family="sans-serif" font-weight="700">${content}</g></svg>`,
  );
}
