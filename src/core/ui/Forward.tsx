import type { StyleProp, TextStyle } from 'react-native';
import { useArrows } from '@/core/hooks/useArrows';
import { Text } from './Text';

interface ForwardProps {
  /** An arrow in place of the small sign. */
  arrow?: boolean;
  style?: StyleProp<TextStyle>;
}

/** At the end of a row that leads on. */
export function Forward({ arrow = false, style }: ForwardProps) {
  const { next, onward } = useArrows();
  return (
    <Text color="secondary" aria-hidden style={[{ fontSize: arrow ? 16 : 20 }, style]}>
      {arrow ? onward : next}
    </Text>
  );
}
