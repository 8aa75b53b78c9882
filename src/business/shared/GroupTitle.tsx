import { Text } from '@/core/ui/Text';

/** In small capitals above a group of rows or fields. */
export const GroupTitle = ({ children }: { children: string }) => (
  <Text variant="caption" color="secondary" accessibilityRole="header" style={{ fontWeight: '700', letterSpacing: 0.5 }}>
    {children.toLocaleUpperCase()}
  </Text>
);
