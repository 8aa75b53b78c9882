import { useEffect, useMemo, useState, type ReactNode } from 'react';
import { useColorScheme } from 'react-native';
import {
  getChatBackgroundStyle,
  getFontSizePreference,
  getVideoSoundEnabled,
  setChatBackgroundStyle,
  setFontSizePreference,
  setVideoSoundEnabled,
  type ChatBackgroundStyle,
  type FontSizePreference,
} from '@/core/preferences/devicePreferences';
import { dressWindow } from '@/platform/layout/windowAppearance';
import { darkColors, lightColors } from './colors';
import { fontScales, radius, spacing } from './scales';
import { ThemeContext, type ThemeContextValue } from './useTheme';

interface DisplayPreferences {
  fontSize: FontSizePreference;
  chatBackground: ChatBackgroundStyle;
  videoSound: boolean;
}

const defaults: DisplayPreferences = { fontSize: 'medium', chatBackground: 'animated', videoSound: false };

const ignoreFailure = () => {};

export function ThemeProvider({ children }: { children: ReactNode }) {
  const isDark = useColorScheme() === 'dark';
  // Set apart, so that a kept value that arrives late never undoes what the user just chose.
  const [kept, setKept] = useState<Partial<DisplayPreferences>>({});
  const [chosen, setChosen] = useState<Partial<DisplayPreferences>>({});

  useEffect(() => {
    const keep = (preference: Partial<DisplayPreferences>) => setKept((others) => ({ ...others, ...preference }));
    getFontSizePreference().then((fontSize) => keep({ fontSize }), ignoreFailure);
    getChatBackgroundStyle().then((chatBackground) => keep({ chatBackground }), ignoreFailure);
    getVideoSoundEnabled().then((videoSound) => keep({ videoSound }), ignoreFailure);
  }, []);

  const { fontSize, chatBackground, videoSound } = { ...defaults, ...kept, ...chosen };

  // Every component reads this value: it may only change when something in it does.
  const theme = useMemo<ThemeContextValue>(() => {
    const choose = (preference: Partial<DisplayPreferences>) => setChosen((others) => ({ ...others, ...preference }));
    return {
      colors: isDark ? darkColors : lightColors,
      spacing,
      radius,
      isDark,
      fontScale: fontScales[fontSize],
      fontSizePreference: fontSize,
      setFontSize(preference) {
        choose({ fontSize: preference });
        setFontSizePreference(preference).catch(ignoreFailure);
      },
      chatBackgroundStyle: chatBackground,
      setChatBackground(style) {
        choose({ chatBackground: style });
        setChatBackgroundStyle(style).catch(ignoreFailure);
      },
      videoSoundEnabled: videoSound,
      setVideoSound(enabled) {
        choose({ videoSound: enabled });
        setVideoSoundEnabled(enabled).catch(ignoreFailure);
      },
    };
  }, [isDark, fontSize, chatBackground, videoSound]);

  useEffect(() => dressWindow({ isDark, background: theme.colors.background }), [isDark, theme]);

  return <ThemeContext value={theme}>{children}</ThemeContext>;
}
