/*
 * Phones keep the navigation library's own default fonts for its titles.
 */
import { DefaultTheme } from '@react-navigation/native';

export const navigationFonts = DefaultTheme.fonts;
