import type { Translate } from '@/i18n';

export interface ResolvedBubbleColor {
  bg: string;
  text: string;
  border?: string;
}

const OPAQUE_COLORS = [
  { key: 'blue', bg: '#2F80ED', text: '#FFFFFF' },
  { key: 'yellow', bg: '#F2C94C', text: '#1A1D29' },
  { key: 'green', bg: '#27AE60', text: '#FFFFFF' },
  { key: 'purple', bg: '#9B51E0', text: '#FFFFFF' },
  { key: 'pink', bg: '#F2789F', text: '#FFFFFF' },
  { key: 'orange', bg: '#F2994A', text: '#1A1D29' },
  { key: 'teal', bg: '#17A2A2', text: '#FFFFFF' },
  { key: 'gray', bg: '#8A94A6', text: '#FFFFFF' },
] as const;

/** "auto" is the theme's own text colour. */
const TRANSPARENT = { key: 'transparent', bg: 'transparent', text: 'auto', border: '#8A94A6' } as const;

const COLORS = [...OPAQUE_COLORS, TRANSPARENT];

type BubbleColorKey = (typeof COLORS)[number]['key'];

interface BubbleColorEntry extends ResolvedBubbleColor {
  key: BubbleColorKey;
  label: string;
}

export function bubbleColors(t: Translate): BubbleColorEntry[] {
  return COLORS.map((color) => ({ ...color, label: t(`bubbleColors.${color.key}`) }));
}

/** Whoever never chose a colour always gets the same one. */
export function resolveBubbleColor(
  colorKey: string | null | undefined,
  senderId: number,
  themeText = '#1A1D29',
): ResolvedBubbleColor {
  if (colorKey === TRANSPARENT.key) return { bg: TRANSPARENT.bg, text: themeText, border: TRANSPARENT.border };
  const chosen = OPAQUE_COLORS.find(({ key }) => key === colorKey) ?? OPAQUE_COLORS[senderId % OPAQUE_COLORS.length]!;
  return { bg: chosen.bg, text: chosen.text };
}
