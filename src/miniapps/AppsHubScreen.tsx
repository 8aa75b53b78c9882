import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Forward } from '@/core/ui/Forward';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

const apps = [
  { name: 'nutrition', icon: '🥗', route: 'NutritionHome', accent: '#22c55e' },
  { name: 'shabbat', icon: '🕯️', route: 'Shabbat', accent: '#f59e0b' },
  { name: 'pro', icon: '💼', route: 'BusinessApps', accent: '#8b5cf6' },
  { name: 'follow', icon: '🏠', route: 'FollowMe', accent: '#3b82f6' },
  { name: 'dating', icon: '❤️', route: 'DatingDiscover', accent: '#ec4899' },
  { name: 'transit', icon: '🚆', route: 'Transit', accent: '#6366f1' },
] as const;

export function AppsHubScreen({ navigation }: ScreenProps<'AppsHub'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isPro = useAuth().user?.account_kind === 'pro';

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text variant="h2">{t('appsHub.title')}</Text>
        <Text color="secondary">{t('appsHub.subtitle')}</Text>
        {apps
          .filter(({ name }) => !isPro || name === 'pro')
          .map(({ name, icon, route, accent }) => (
            <Pressable
              key={name}
              accessibilityRole="button"
              accessibilityLabel={t(`appsHub.${name}Title`)}
              onPress={() => navigation.navigate(route)}
              style={({ pressed }) => [styles.row, { backgroundColor: colors.surface, opacity: pressed ? 0.8 : 1 }]}
            >
              <View style={[styles.tile, { backgroundColor: `${accent}20` }]}>
                <Text style={styles.icon}>{icon}</Text>
              </View>
              <View style={styles.texts}>
                <Text style={styles.title}>{t(`appsHub.${name}Title`)}</Text>
                <Text variant="caption" color="secondary">
                  {t(`appsHub.${name}Subtitle`)}
                </Text>
              </View>
              <Forward />
            </Pressable>
          ))}
        <Text variant="caption" color="secondary" style={styles.note}>
          {t('appsHub.comingSoon')}
        </Text>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: spacing.md, gap: spacing.md },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.sm, borderRadius: radius.lg },
  tile: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  icon: { fontSize: 26 },
  texts: { flex: 1 },
  title: { fontWeight: '700' },
  note: { textAlign: 'center', padding: spacing.md },
});
