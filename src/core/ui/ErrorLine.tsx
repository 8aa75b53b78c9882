import { Text } from '@/core/ui/Text';

export function ErrorLine({ error }: { error: string | null }) {
  if (!error) return null;
  return (
    <Text color="danger" accessibilityRole="alert" style={{ textAlign: 'center' }}>
      {error}
    </Text>
  );
}

/** What an operation said went wrong, or the screen's own words. */
export const messageOf = (failure: unknown, fallback: string): string =>
  (failure instanceof Error && failure.message) || fallback;
