import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import type { FormScrollViewProps } from './FormScrollView.types';

/** A page of fields that keeps the focused one in view; presses count while the keyboard is open. */
export function FormScrollView(props: FormScrollViewProps) {
  return <KeyboardAwareScrollView keyboardShouldPersistTaps="handled" {...props} />;
}
