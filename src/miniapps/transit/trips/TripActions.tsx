import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';

export interface SearchActions {
  onChangeDestination: () => void;
  onNewSearch: () => void;
}

export function SearchLinks({ onChangeDestination, onNewSearch }: SearchActions) {
  const { t } = useTranslation();
  return (
    <View style={styles.links}>
      <TextLink onPress={onChangeDestination}>🎯 {t('transit.changeDestination')}</TextLink>
      <TextLink onPress={onNewSearch}>🔄 {t('transit.newSearch')}</TextLink>
    </View>
  );
}

export function TripInProgress({ onCancel }: { onCancel: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.progress}>
      <Text style={styles.strong}>🚀 {t('transit.tripInProgress')}</Text>
      <TextLink onPress={onCancel}>{t('transit.cancelTrip')}</TextLink>
    </View>
  );
}

const styles = StyleSheet.create({
  links: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: spacing.md },
  progress: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.md },
  strong: { fontWeight: '700' },
});
