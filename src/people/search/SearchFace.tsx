import { ActivityIndicator, StyleSheet } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { UserSearch } from './useUserSearch';

/** What a search for people says of itself: that it is under way, that nobody was found, or that it failed. */
export function SearchFace({ search, emptyText }: { search: UserSearch; emptyText: string }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { results, isSearching, failed } = search;
  if (isSearching) {
    return <ActivityIndicator color={colors.primary} accessibilityLabel={t('common.loading')} style={styles.face} />;
  }
  if (results?.length !== 0) return null;
  return (
    <Text color={failed ? 'danger' : 'secondary'} accessibilityLiveRegion="polite" style={styles.face}>
      {failed ? t('common.errorServerUnreachable') : emptyText}
    </Text>
  );
}

const styles = StyleSheet.create({ face: { minHeight: 28, textAlign: 'center' } });
