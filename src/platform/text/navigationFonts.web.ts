import type { DefaultTheme } from '@react-navigation/native';

/** The toolkit's texts use this family in a browser; header titles should not stand out. */
const fontFamily = '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif';

export const navigationFonts: typeof DefaultTheme.fonts = {
  regular: { fontFamily, fontWeight: '400' },
  medium: { fontFamily, fontWeight: '600' },
  bold: { fontFamily, fontWeight: '600' },
  heavy: { fontFamily, fontWeight: '700' },
};
