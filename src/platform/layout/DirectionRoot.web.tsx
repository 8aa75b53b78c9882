import { View, type ViewProps } from 'react-native';
import type { DirectionRootProps } from './DirectionRoot.types';

export function DirectionRoot({ rightToLeft, children }: DirectionRootProps) {
  const direction = { dir: rightToLeft ? 'rtl' : 'ltr' } as ViewProps;
  return (
    <View {...direction} style={{ flex: 1 }}>
      {children}
    </View>
  );
}
