import type { RefObject } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

/** Shows a text in a field, however it changes; the field's own changes are to be written to the text. */
export type UseShownText = (
  field: RefObject<TextInput | null>,
  subscribe: (listener: () => void) => () => void,
  read: () => string,
) => Pick<TextInputProps, 'value'>;
