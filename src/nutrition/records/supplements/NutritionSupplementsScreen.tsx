import { ScrollView, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { EmptyState } from '@/core/ui/EmptyState';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { SupplementCard } from './SupplementCard';
import { useSupplements } from './useSupplements';

const SUPPLEMENT_CATEGORIES = [
  { category: 'vitamin', title: '💊 Vitamines' },
  { category: 'mineral', title: '🪨 Minéraux' },
  { category: 'supplement', title: '⭐ Suppléments spéciaux' },
];

function takenText(taken: number): string {
  if (taken === 0) return 'Personnalisés selon votre profil';
  return `${taken} supplément${taken > 1 ? 's' : ''} pris aujourd'hui`;
}

export function NutritionSupplementsScreen() {
  const { loaded, count } = useSupplements();
  const supplements = loaded.data;
  if (!supplements) return <PendingPage {...loaded} message="Impossible de charger les suppléments. Réessayez." />;

  const taken = supplements.filter(({ today_count }) => today_count > 0).length;
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <Text variant="h3">💊 Suppléments & Vitamines</Text>
          <Text color="secondary">{takenText(taken)}</Text>
        </View>
        {SUPPLEMENT_CATEGORIES.map(({ category, title }) => {
          const own = supplements.filter((supplement) => (supplement.category || 'supplement') === category);
          if (own.length === 0) return null;
          return (
            <View key={category} style={styles.section}>
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              {own.map((supplement) => (
                <SupplementCard key={supplement.key} supplement={supplement} onCount={count} />
              ))}
            </View>
          );
        })}
        {supplements.length === 0 ? (
          <EmptyState
            text={[
              'Aucun supplément trouvé.',
              'Complétez votre profil nutrition pour des recommandations personnalisées.',
            ].join('\n')}
          />
        ) : null}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  section: { gap: spacing.sm },
  title: { fontSize: 17, fontWeight: '700' },
});
