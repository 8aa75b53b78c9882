import { InView } from '@/core/ui/InView';
import { Text } from '@/core/ui/Text';

export function ErrorLine({ error }: { error: string | null }) {
  if (!error) return null;
  return (
    <InView key={error}>
      <Text color="danger" accessibilityRole="alert" style={{ textAlign: 'center' }}>
        {error}
      </Text>
    </InView>
  );
}
