import { Pressable, StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/api/records/amount';
import type { MealEntry } from './records';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { amountOf } from '../../shared/amounts';
import { TipBox } from '../../shared/TipBox';
import { feedbackOf, hasFailed, isBeingAnalysed } from './mealRules';

interface MealCardProps {
  meal: MealEntry;
  onRemove: () => void;
  onRetry: () => void;
}

const gramsText = (letter: string, grams: Amount | null) =>
  grams === null || grams === undefined ? null : `${letter}: ${Math.round(amountOf(grams))}g`;

export function MealCard({ meal, onRemove, onRetry }: MealCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { description, photo_url: photo, calories } = meal;
  const feedback = feedbackOf(meal);
  const macros = [gramsText('P', meal.protein_g), gramsText('G', meal.carbs_g), gramsText('L', meal.fat_g)];
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.description}>{description}</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${t('nutrition.delete')} ${description}`}
          hitSlop={10}
          onPress={onRemove}
          style={styles.remove}
        >
          <Text style={{ color: colors.danger }}>✕</Text>
        </Pressable>
      </View>
      {photo ? <Picture source={{ uri: resolveMediaUrl(photo) }} contentFit="cover" style={styles.photo} /> : null}
      {calories === null || calories === undefined ? null : (
        <View style={styles.values}>
          <Text color="link" style={styles.calories}>{`${Math.round(amountOf(calories))} kcal`}</Text>
          {macros.map((text) => text && <Text key={text} color="secondary" style={styles.small}>{text}</Text>)}
        </View>
      )}
      {hasFailed(meal) ? (
        <View style={styles.values}>
          <Text color="secondary" style={styles.small}>
            ⚠️ Analyse impossible
          </Text>
          <Pressable accessibilityRole="button" hitSlop={8} onPress={onRetry}>
            <Text color="link" style={[styles.small, styles.bold]}>
              Réessayer
            </Text>
          </Pressable>
        </View>
      ) : null}
      {isBeingAnalysed(meal) ? (
        <Text color="secondary" style={styles.small}>
          ⏳ Analyse IA en cours...
        </Text>
      ) : null}
      {feedback ? <TipBox text={feedback} /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  row: { flexDirection: 'row', gap: spacing.sm },
  description: { flex: 1, lineHeight: 22 },
  remove: { width: 28, alignItems: 'center' },
  photo: { width: '100%', height: 120, borderRadius: radius.sm },
  values: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: spacing.xs },
  calories: { fontWeight: '700' },
  small: { fontSize: 14 },
  bold: { fontWeight: '700' },
});
