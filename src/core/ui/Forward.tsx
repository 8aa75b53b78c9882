import type { StyleProp, TextStyle } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { Text } from './Text';

interface ForwardProps {
  /** An arrow in place of the small sign. */
  arrow?: boolean;
  style?: StyleProp<TextStyle>;
}

/** At the end of a row that leads on. */
export function Forward({ arrow = false, style }: ForwardProps) {
  const [back, on] = arrow ? ['←', '→'] : ['‹', '›'];
  return (
    <Text color="secondary" aria-hidden style={[{ fontSize: arrow ? 16 : 20 }, style]}>
      {useRightToLeft() ? back : on}
    </Text>
  );
}
