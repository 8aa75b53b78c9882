/*
 * Draws landscapes from a table of scenes. For each pixel `land` layers sky, stars, light, clouds
 * and hills from far to near; where a scene has water, points below its line show `land` again,
 * mirrored, rippled and tinted. Nothing is random: noise comes from sines of the position, so a
 * number gives the same picture each time and the reflection matches what stands above it.
 */
import { drawPng, hex, mix, type Color } from './png';

const WIDTH = 600;
const HEIGHT = 400;
/**
 * `drawPng` measures y in widths, so the lower edge lies at 400 / 600 = 0.667 and not at 1.
 */
const BOTTOM = HEIGHT / WIDTH;
const EDGE = 1.2 / WIDTH;

/**
 * Colours are hex codes without a sign before them. Positions and sizes are shares of the
 * picture's width, with y growing downwards.
 */
interface Scene {
  sky: [top: string, horizon: string];
  /** Sun or moon: where, how large, which colour. */
  light: [x: number, y: number, radius: number, color: string];
  /** From the farthest to the nearest. */
  hills: { line: number; height: number; color: string; sharp?: boolean; snow?: boolean }[];
  water?: { line: number; color: string };
  stars?: boolean;
  clouds?: boolean;
}

const scenes: Scene[] = [
  {
    sky: ['3b4d8f', 'ffb48a'],
    light: [0.66, 0.36, 0.055, 'fff0c2'],
    hills: [{ line: 0.4, height: 0.035, color: '7a5d86' }],
    water: { line: 0.42, color: '3d4f83' },
    clouds: true,
  },
  {
    sky: ['5aa9e6', 'dff3ff'],
    light: [0.2, 0.13, 0.045, 'fffbe0'],
    hills: [
      { line: 0.36, height: 0.17, color: '7f96b8', sharp: true, snow: true },
      { line: 0.46, height: 0.06, color: '5f8f74' },
      { line: 0.55, height: 0.045, color: '3f7a55' },
    ],
    clouds: true,
  },
  {
    sky: ['101935', '3c4f86'],
    light: [0.75, 0.14, 0.036, 'f4f1de'],
    hills: [
      { line: 0.44, height: 0.09, color: '25345f', sharp: true },
      { line: 0.55, height: 0.04, color: '141f3d' },
    ],
    stars: true,
  },
  {
    sky: ['f6bd60', 'fff1d6'],
    light: [0.4, 0.2, 0.05, 'ffffff'],
    hills: [
      { line: 0.38, height: 0.05, color: 'eeb26b' },
      { line: 0.47, height: 0.07, color: 'd98e4a' },
      { line: 0.58, height: 0.06, color: 'b96d35' },
    ],
  },
  {
    sky: ['2ec4d6', 'd8fbff'],
    light: [0.8, 0.12, 0.045, 'fff9d6'],
    hills: [{ line: 0.33, height: 0.04, color: '4f9d8a' }],
    water: { line: 0.35, color: '1493ad' },
    clouds: true,
  },
  {
    sky: ['8fb8de', 'fde2e4'],
    light: [0.52, 0.27, 0.05, 'fff4e0'],
    hills: [
      { line: 0.39, height: 0.05, color: 'a3b4cc' },
      { line: 0.46, height: 0.05, color: '8e9bbf' },
      { line: 0.53, height: 0.05, color: '6f7aa6' },
      { line: 0.61, height: 0.04, color: '4d5684' },
    ],
  },
  {
    sky: ['f08a6b', 'ffd9a0'],
    light: [0.3, 0.3, 0.07, 'fff3c9'],
    hills: [
      { line: 0.4, height: 0.12, color: 'b85c5c', sharp: true },
      { line: 0.5, height: 0.05, color: '7c3f58' },
    ],
    water: { line: 0.53, color: '6b3f5e' },
  },
  {
    sky: ['69b7ff', 'eef9ff'],
    light: [0.85, 0.1, 0.04, 'fffde8'],
    hills: [
      { line: 0.42, height: 0.04, color: '9bcf78' },
      { line: 0.5, height: 0.05, color: '74b856' },
      { line: 0.6, height: 0.04, color: '529a41' },
    ],
    clouds: true,
  },
];

const fade = (value: number) => Math.max(0, Math.min(1, value));

/** The upper edge of a row of hills: rolling waves or pointed ridges. */
function ridge(x: number, seed: number, sharp = false): number {
  const shift = seed * 2.1;
  if (!sharp) {
    const wave = (pace: number, start: number) => Math.sin(x * pace + start + shift) * 0.5 + 0.5;
    // Each wave runs from 0 to 1 and the weights add up to 0.96, so a ridge never rises above the
    // full `height` of its hills.
    return wave(5.3, 0.4) * 0.65 + wave(11.7, 1.9) * 0.27 + wave(27, 0.7) * 0.04;
  }
  // A zigzag with a period of 2: positions 0, 0.5, 1 and 2 give 1, 0.5, 0 and 1. Its sharp turns
  // make the pointed peaks.
  const peak = (pace: number, start: number) => Math.abs(((((x * pace + start + shift) % 2) + 2) % 2) - 1);
  return peak(4.1, 0.3) * 0.55 + peak(9.7, 1.2) * 0.3 + peak(31, 0.5) * 0.1;
}

/**
 * Centre x, centre y and half the width of each cloud.
 */
const clouds = [
  [0.18, 0.16, 0.1],
  [0.27, 0.145, 0.07],
  [0.55, 0.08, 0.08],
  [0.63, 0.09, 0.1],
  [0.9, 0.2, 0.09],
] as const;

/** Scene 1 to 8: a little landscape. */
export function drawScene(number: number): Buffer {
  // Numbers start at 1, and 9 comes back to the first scene. 0 would give the index -1 and no
  // scene.
  const scene = scenes[(number - 1) % scenes.length]!;
  const top = hex(scene.sky[0]);
  const horizon = hex(scene.sky[1]);
  const [lightX, lightY, radius, lightCode] = scene.light;
  const light = hex(lightCode);

  const land = (x: number, y: number): Color => {
    let color = mix(top, horizon, y / 0.42);
    if (scene.stars) {
      // The sky is divided into cells of 10 pixels, 60 to a row, each with at most one star at its
      // centre.
      const column = Math.floor(x * 60);
      const row = Math.floor(y * 60);
      // A fraction that looks random but depends on the cell alone. Every pixel of a cell must get
      // the same one, or stars would break up; about 7 in 100 cells exceed 0.93.
      const chance = Math.abs(Math.sin(column * 127.1 + row * 311.7) * 43758.5) % 1;
      const distance = Math.hypot(x * 60 - column - 0.5, y * 60 - row - 0.5);
      if (chance > 0.93) color = mix(color, [255, 255, 255], fade(0.14 - distance) * 9);
    }
    const distance = Math.hypot(x - lightX, y - lightY);
    // The glow around the light: 0.55 at its centre, about 0.2 at a distance of one seventh of the
    // width. The disc itself follows.
    color = mix(color, light, Math.exp(-distance * 7) * 0.55);
    color = mix(color, light, fade((radius - distance) / EDGE + 0.5));
    if (scene.clouds) {
      for (const [cloudX, cloudY, size] of clouds) {
        const reach = Math.hypot((x - cloudX) / size, (y - cloudY) / (size * 0.22));
        color = mix(color, [255, 255, 255], fade(1 - reach) * 0.7);
      }
    }
    scene.hills.forEach(({ line, height, color: code, sharp, snow }, index) => {
      // Subtracting raises the edge, as y grows downwards. The index in the seed gives each row of
      // hills a shape of its own.
      const edge = line - height * ridge(x, index + number, sharp);
      const cover = fade((y - edge) / EDGE + 0.5);
      if (cover === 0) return;
      let hill = mix(hex(code), [20, 20, 40], fade((y - edge) * 1.1));
      // The first bracket is 0 at a full peak and grows towards the valleys, so snow is thickest
      // on top. With a height of 0.17 and no wobble, a ridge of 0.9 carries 0.063 of snow and one
      // of 0.2 only 0.003.
      const snowDepth = (edge - line + height) * -0.5 + height * (0.42 + 0.1 * Math.sin(x * 83) + 0.05 * Math.sin(x * 211));
      // The share is 0 down to the snow's depth, which leaves the white, and then turns quickly to
      // the hill's colour.
      if (snow) hill = mix([250, 252, 255], hill, fade((y - edge - snowDepth) / EDGE));
      color = mix(color, hill, cover);
    });
    return color;
  };

  return drawPng(WIDTH, HEIGHT, (x, y) => {
    const { water } = scene;
    if (!water || y < water.line) return land(x, y);
    // 0 at the water line and 1 at the lower edge of the picture.
    const depth = (y - water.line) / (BOTTOM - water.line);
    // Towards the viewer the waves swing wider, from 0.0018 to 0.0078.
    const ripple = Math.sin(y * 900 * (1 - depth * 0.6)) * 0.006 * (0.3 + depth);
    // The reflection is squeezed by 1.2: with the line at 0.42, a point at 0.52 shows the land at
    // 0.30. Deep points could pass the top of the sky, hence the limit at 0.
    const mirrored = land(x + ripple, Math.max(0, water.line - (y - water.line) * 1.2));
    // A glittering column below the light, broken into bright and dim strips by the sine.
    const glitter = Math.exp(-Math.abs(x - lightX) * 16) * (Math.sin(y * 620 + Math.sin(x * 90)) > 0.2 ? 0.5 : 0.15);
    return mix(mix(mirrored, hex(water.color), 0.45 + depth * 0.35), light, glitter * (1 - depth * 0.6));
  });
}
