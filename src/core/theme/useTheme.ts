import { createContext, useContext } from 'react';
import type { ChatBackgroundStyle, FontSizePreference } from '@/core/preferences/devicePreferences';
import type { ColorTable } from './colors';
import type { radius, spacing } from './scales';

export interface ThemeContextValue {
  colors: ColorTable;
  spacing: typeof spacing;
  radius: typeof radius;
  isDark: boolean;
  fontScale: number;
  fontSizePreference: FontSizePreference;
  setFontSize: (preference: FontSizePreference) => void;
  chatBackgroundStyle: ChatBackgroundStyle;
  setChatBackground: (style: ChatBackgroundStyle) => void;
  videoSoundEnabled: boolean;
  setVideoSound: (enabled: boolean) => void;
}

export const ThemeContext = createContext<ThemeContextValue | null>(null);

export function useTheme(): ThemeContextValue {
  const theme = useContext(ThemeContext);
  if (!theme) throw new Error("useTheme doit etre utilise a l'interieur d'un ThemeProvider");
  return theme;
}
