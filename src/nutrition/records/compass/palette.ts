/*
 * Supplies the compass with its own light and dark colours and picks the set that fits the current
 * theme. The compass marks read the palette directly, while themeOf renames the same colours to
 * the app's own names, so shared pieces can follow them.
 */
import type { ColorTable } from '@/core/theme/colors';
import { useTheme } from '@/core/theme/useTheme';

/** Green for good, amber for care and priority, red for harm. */
const light = {
  bg: '#f0fdf4',
  card: '#ffffff',
  border: '#d1fae5',
  text: '#0f172a',
  textSec: '#475569',
  accent: '#16a34a',
  accentBg: '#dcfce7',
  warn: '#d97706',
  warnBg: '#fef3c7',
  danger: '#dc2626',
  dangerBg: '#fee2e2',
  headerBg: '#ffffff',
};

/**
 * Typed after the light set, so a colour missing here fails to compile. Accent, warn and danger
 * are the same in both; their grounds differ.
 */
const dark: typeof light = {
  bg: '#0f172a',
  card: '#1e293b',
  border: '#334155',
  text: '#f1f5f9',
  textSec: '#94a3b8',
  accent: '#16a34a',
  accentBg: '#14532d',
  warn: '#d97706',
  warnBg: '#451a03',
  danger: '#dc2626',
  dangerBg: '#450a0a',
  headerBg: '#1e293b',
};

export type CompassPalette = typeof light;

/**
 * Calls a hook, so the rules of hooks hold for it. It returns one of two fixed objects, which
 * keeps the reference the same until the theme changes.
 */
export const useCompassPalette = (): CompassPalette => (useTheme().isDark ? dark : light);

/** The same colours for the pieces that all screens share. */
export const themeOf = (palette: CompassPalette): Partial<ColorTable> => ({
  background: palette.bg,
  surface: palette.card,
  border: palette.border,
  text: palette.text,
  textSecondary: palette.textSec,
  placeholder: palette.textSec,
  primary: palette.accent,
  primaryText: '#ffffff',
  warning: palette.warn,
  danger: palette.danger,
});
