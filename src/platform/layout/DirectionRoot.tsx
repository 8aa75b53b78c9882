import { View } from 'react-native';
import type { DirectionRootProps } from './DirectionRoot.types';

export function DirectionRoot({ children }: DirectionRootProps) {
  return <View style={{ flex: 1 }}>{children}</View>;
}
