import type { TextInputKeyPressEvent, ViewProps } from 'react-native';

export interface TextEntry {
  /** Whether this key sends what a field of several lines holds; then it leaves no line break there. */
  takeSendKey(event: TextInputKeyPressEvent): boolean;
  /** For a button beside a field: a press leaves the field ready for more. */
  keepsFocus: ViewProps;
}
