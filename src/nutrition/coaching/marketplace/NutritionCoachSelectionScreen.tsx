import { StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { CoachCard } from './CoachCard';

export function NutritionCoachSelectionScreen({ navigation }: ScreenProps<'NutritionCoachSelection'>) {
  const { t, language } = useTranslation();
  const loaded = useLoaded(['coaches', language], nutritionApi.listCoaches, { onFocus: false });
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data && (loaded.data.coaches ?? [])}
      keyOf={({ user_id }) => user_id}
      renderRow={(coach) => (
        <CoachCard
          coach={coach}
          onPress={() => navigation.navigate('NutritionCoachProfile', { coachUserId: coach.user_id })}
        />
      )}
      empty={{ icon: '🥗', text: t('nutrition.coachSelEmpty') }}
      failureText={t('nutrition.coachSelLoadError')}
      header={<Banner />}
    />
  );
}

function Banner() {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View style={[styles.banner, { backgroundColor: `${colors.primary}18` }]}>
      <Text variant="h3" style={styles.centred}>
        {t('nutrition.coachSelTitle')}
      </Text>
      <Text color="secondary" style={[styles.centred, styles.subtitle]}>
        {t('nutrition.coachSelSub')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { gap: 6, padding: spacing.md, borderRadius: radius.lg },
  centred: { textAlign: 'center' },
  subtitle: { fontSize: 14, lineHeight: 20 },
});
