import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import type { NaturalDrink } from './records';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { TopBar } from '@/nutrition/shared/TopBar';
import { DrinkCard } from './DrinkCard';
import { useDrinks } from './useDrinks';

/** The chosen ones, then the others, each under its title. */
function rowsOf(drinks: readonly NaturalDrink[]): (NaturalDrink | string)[] {
  const routine = drinks.filter(({ is_selected }) => is_selected);
  const others = drinks.filter(({ is_selected }) => !is_selected);
  return [
    ...(routine.length > 0 ? [`✅ Ma routine (${routine.length})`, ...routine] : []),
    ...(others.length > 0 ? [`💡 Suggestions Claude (${others.length})`, ...others] : []),
  ];
}

export function NutritionDrinksScreen({ navigation }: ScreenProps<'NutritionDrinks'>) {
  const { loaded, isGenerating, generate, choose } = useDrinks();
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data && rowsOf(loaded.data)}
      keyOf={(row) => (typeof row === 'string' ? row.slice(0, 4) : `${row.slug} ${row.is_selected}`)}
      renderRow={(row) =>
        typeof row === 'string' ? (
          <Text accessibilityRole="header" style={styles.heading}>
            {row}
          </Text>
        ) : (
          <DrinkCard drink={row} onToggle={choose} />
        )
      }
      empty={{
        icon: '🌿',
        text: 'Pas encore de boissons\nLaissez Claude analyser votre profil et vous proposer des boissons adaptées à vos objectifs.',
        children: (
          <Button label="✨ Générer mes boissons personnalisées" loading={isGenerating} onPress={() => void generate()} />
        ),
      }}
      above={
        <TopBar
          title="🍵 Boissons naturelles"
          onBack={() => navigation.goBack()}
          action={<GenerateAgain busy={isGenerating} onPress={generate} />}
        />
      }
      header={<Introduction />}
    />
  );
}

function GenerateAgain({ busy, onPress }: { busy: boolean; onPress: () => unknown }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Regénérer"
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      hitSlop={spacing.sm}
      onPress={() => void onPress()}
      style={styles.again}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : (
        <Text color="link" style={styles.againText}>
          ✨ Regénérer
        </Text>
      )}
    </Pressable>
  );
}

function Introduction() {
  return (
    <Card style={styles.introduction}>
      <Text style={styles.text}>
        Des boissons 100% maison à préparer en 2 minutes. Toutes les matières premières sont des aliments courants — aucun
        produit à acheter.
      </Text>
      <Text variant="caption" color="secondary">
        Cochez vos favorites pour les intégrer dans votre journalier matinal.
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: spacing.sm, fontSize: 17, fontWeight: '700' },
  again: { minWidth: 90, minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  againText: { fontSize: 14, fontWeight: '600' },
  introduction: { gap: spacing.sm },
  text: { fontSize: 14, lineHeight: 20 },
});
