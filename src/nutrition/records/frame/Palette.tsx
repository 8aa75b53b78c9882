import type { ReactNode } from 'react';
import type { ColorTable } from '@/core/theme/colors';
import { ThemeContext, useTheme } from '@/core/theme/useTheme';

interface PaletteProps {
  colors: Partial<ColorTable>;
  /** Texts keep their size whatever the user's preference. */
  fixedTexts?: boolean;
  children: ReactNode;
}

/** Colours of a screen's own, for it and for the shared pieces that it uses. */
export function Palette({ colors, fixedTexts = false, children }: PaletteProps) {
  const theme = useTheme();
  const own = { ...theme, colors: { ...theme.colors, ...colors }, fontScale: fixedTexts ? 1 : theme.fontScale };
  return <ThemeContext value={own}>{children}</ThemeContext>;
}
