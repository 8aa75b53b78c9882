import type { ComponentType } from 'react';
import { View, type ViewProps } from 'react-native';

/** The browser itself makes room for a keyboard on the screen. */
export const KeyboardAvoidingView: ComponentType<ViewProps & { behavior?: string }> = View;
