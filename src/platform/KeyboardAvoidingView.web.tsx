import { View, type ViewProps } from 'react-native';

/** The browser itself makes room for a keyboard on the screen. */
export const KeyboardAvoidingView = ({ behavior: _, ...rest }: ViewProps & { behavior?: string }) => <View {...rest} />;
