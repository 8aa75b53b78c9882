import type { TextStyle } from 'react-native';
import { languageDefinition } from '@/i18n';
import { textSide } from '@/platform/text/textSide';

/** How a text in a given language is written, whatever the app's layout. */
export const writtenIn = (language: string): TextStyle =>
  languageDefinition(language).isRTL
    ? { textAlign: textSide('right'), writingDirection: 'rtl' }
    : { textAlign: textSide('left'), writingDirection: 'ltr' };
