import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { lightColors } from '@/core/theme/colors';
import { ThemeContext, useTheme } from '@/core/theme/useTheme';

/** A room's messages stand on the same light paper by day and by night, so what is written on it is dark. */
export function Paper({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <ThemeContext value={{ ...theme, colors: lightColors, isDark: false }}>
      <View style={styles.paper}>{children}</View>
    </ThemeContext>
  );
}

const styles = StyleSheet.create({ paper: { flex: 1, backgroundColor: '#FFF9E3' } });
