/*
 * Draws square cartoon faces out of soft ellipses. `drawPortrait` first picks colours, a hair cut
 * and glasses from the number by arithmetic alone, so that a number gives the same face each time.
 * For each pixel it then paints layer over layer, from the background to the mouth, each shape
 * saying how much of the point it covers.
 */
import { drawPng, hex, mix, type Color } from './png';

const SIZE = 180;
/**
 * The soft edge of a shape is 1.2 pixels wide, in units of the picture's width.
 */
const EDGE = 1.2 / SIZE;

const backgrounds = ['ffd6a5:ff8fa3', 'bde0fe:7b9ff2', 'caffbf:52b788', 'e0c3fc:8e7cf0', 'fff1a8:f8a94b', 'c8f3f0:3fa7a3', 'ffc8dd:c77dbb', 'd8e2dc:8d99ae'];
const skins = ['f6d3b8', 'e8b48e', 'c98a5e', '9a6240', '6f4530'].map(hex);
const hairs = ['2b2118', '5a3825', 'a8682f', 'e0b35c', '1d1f2b', '9d9a96', 'b3422e'].map(hex);
const shirts = ['2f6f8f', 'e76f51', 'f4f1ea', '3d405b', '81b29a', 'f2cc8f', '9d4edd'].map(hex);

/** How much of a point lies in an ellipse, soft at its edge. */
function ellipse(x: number, y: number, centreX: number, centreY: number, radiusX: number, radiusY: number): number {
  // `reach` is 0 at the centre and 1 on the outline, where the cover comes to one half.
  const reach = Math.hypot((x - centreX) / radiusX, (y - centreY) / radiusY);
  return Math.max(0, Math.min(1, ((1 - reach) * Math.min(radiusX, radiusY)) / EDGE + 0.5));
}

/**
 * 1 above the line and 0 below it, as y grows downwards; it cuts hair off at a height.
 */
const above = (y: number, line: number) => Math.max(0, Math.min(1, (line - y) / EDGE + 0.5));

type Hair = (x: number, y: number) => number;

/** Behind the head, then in front of the forehead. */
const hairCuts: { back: Hair; front: Hair }[] = [
  {
    back: (x, y) => ellipse(x, y, 0.5, 0.39, 0.185, 0.2) * above(y, 0.42),
    // The second ellipse cuts the face out of the hair. Its centre lies right of the middle, which
    // makes the fringe uneven.
    front: (x, y) => ellipse(x, y, 0.5, 0.375, 0.175, 0.19) * (1 - ellipse(x, y, 0.53, 0.5, 0.2, 0.19)),
  },
  {
    back: (x, y) => Math.max(ellipse(x, y, 0.5, 0.42, 0.215, 0.235), ellipse(x, y, 0.5, 0.6, 0.22, 0.2) * above(y, 0.72)),
    front: (x, y) => ellipse(x, y, 0.5, 0.375, 0.175, 0.185) * (1 - ellipse(x, y, 0.6, 0.5, 0.235, 0.2)),
  },
  {
    // The small ellipse high above the head is a bun.
    back: (x, y) => Math.max(ellipse(x, y, 0.5, 0.17, 0.085, 0.08), ellipse(x, y, 0.5, 0.38, 0.185, 0.195) * above(y, 0.45)),
    front: (x, y) => ellipse(x, y, 0.5, 0.375, 0.172, 0.185) * (1 - ellipse(x, y, 0.5, 0.51, 0.2, 0.2)),
  },
  {
    back: (x, y) =>
      Math.max(
        ...[0, 1, 2, 3, 4, 5, 6, 7, 8].map((curl) => {
          // The angles run from 0.92π to 2.08π. With y pointing down, that arc goes from the left
          // over the top to the right: curl 4 stands at 1.5π, the highest point.
          const turn = Math.PI * (0.92 + (curl / 8) * 1.16);
          return ellipse(x, y, 0.5 + Math.cos(turn) * 0.165, 0.4 + Math.sin(turn) * 0.18, 0.07, 0.07);
        }),
      ),
    front: (x, y) => ellipse(x, y, 0.5, 0.355, 0.17, 0.165) * (1 - ellipse(x, y, 0.5, 0.52, 0.22, 0.21)),
  },
];

/** Portrait 1 to 24: a calm face whose traits follow from its number. */
export function drawPortrait(number: number): Buffer {
  // Number 7 takes background 21 % 8 = 5, hair (21 + 1) % 7 = 1 and cut 7 % 4 = 3. Numbers must
  // not be negative, or the index would be too.
  const pick = <Item>(items: readonly Item[], step: number, shift = 0): Item => items[(number * step + shift) % items.length]!;
  const [light, deep] = pick(backgrounds, 3).split(':').map(hex) as [Color, Color];
  // The shift moves on every five numbers. Without it skin would depend on `number % 5` alone, as
  // glasses do, and all wearers would share one skin.
  const skin = pick(skins, 2, Math.floor(number / 5));
  const hair = pick(hairs, 3, 1);
  const shirt = pick(shirts, 2, 3);
  const cut = pick(hairCuts, 1);
  const shade = mix(skin, [90, 40, 30], 0.22);
  const ink = hex('33261f');
  const glasses = number % 5 === 2;

  return drawPng(SIZE, SIZE, (x, y) => {
    let color = mix(light, deep, (x + y * 1.6) / 2.4);
    // Each call paints over the earlier ones, so the order of the calls below is the order of
    // depth: the back hair lies under neck and face, and the face hides the inner part of the
    // ears.
    const paint = (paintColor: Color, cover: number) => {
      if (cover > 0) color = mix(color, paintColor, cover);
    };
    paint([255, 255, 255], ellipse(x, y, 0.5, 0.48, 0.41, 0.41) * 0.22);
    paint(hair, cut.back(x, y));
    paint(shirt, ellipse(x, y, 0.5, 1.02, 0.36, 0.3));
    paint(shade, ellipse(x, y, 0.5, 0.66, 0.075, 0.12));
    for (const side of [-1, 1]) paint(shade, ellipse(x, y, 0.5 + side * 0.16, 0.455, 0.028, 0.04));
    paint(skin, ellipse(x, y, 0.5, 0.44, 0.16, 0.19));
    paint(hair, cut.front(x, y));
    for (const side of [-1, 1]) {
      const eye = 0.5 + side * 0.062;
      paint([240, 110, 100], ellipse(x, y, 0.5 + side * 0.092, 0.51, 0.032, 0.022) * 0.28);
      paint(ink, ellipse(x, y, eye, 0.45, 0.0145, 0.018));
      paint([255, 255, 255], ellipse(x, y, eye + 0.005, 0.444, 0.0045, 0.005));
      paint(mix(hair, ink, 0.4), ellipse(x, y, eye, 0.408, 0.027, 0.0065));
      // An ellipse minus a smaller one leaves the rim.
      if (glasses) paint(ink, ellipse(x, y, eye, 0.452, 0.048, 0.045) * (1 - ellipse(x, y, eye, 0.452, 0.04, 0.037)));
    }
    paint(shade, ellipse(x, y, 0.5, 0.492, 0.014, 0.009));
    // Cutting a slightly higher ellipse out of the lips leaves a crescent open to the top: a
    // smile.
    paint(hex('a83f43'), ellipse(x, y, 0.5, 0.535, 0.052, 0.036) * (1 - ellipse(x, y, 0.5, 0.522, 0.062, 0.034)));
    return color;
  });
}
