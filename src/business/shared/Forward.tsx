import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { Text } from '@/core/ui/Text';

/** At the end of a row that leads on. */
export function Forward() {
  const sign = useRightToLeft() ? '‹' : '›';
  return (
    <Text color="secondary" aria-hidden style={{ fontSize: 20 }}>
      {sign}
    </Text>
  );
}
