import { StyleSheet } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import type { CalorieGoalOption } from './calorieTargets';

interface CalorieSheetProps {
  /** None while the sheet is closed. */
  options: readonly CalorieGoalOption[] | null;
  onChoose: (kcal: number) => void;
  onClose: () => void;
}

export function CalorieSheet({ options, onChoose, onClose }: CalorieSheetProps) {
  const { colors } = useTheme();
  return (
    <BottomSheet visible={options !== null} title="Choisir votre objectif calorique" onClose={onClose}>
      <Text color="secondary" style={styles.text}>
        Formule Mifflin-St Jeor × facteur d'activité Harris-Benedict
      </Text>
      <Text variant="caption" color="secondary" style={styles.note}>
        IMC = poids, taille, âge, genre. TDEE = IMC × votre niveau d'activité = calories brûlées réellement chaque jour.
      </Text>
      {options?.map(({ title, kcal, color, desc }) => (
        <Card key={title} onPress={() => onChoose(kcal)} style={styles.option}>
          <Text style={[styles.title, { color: color ?? colors.primary }]}>{title}</Text>
          <Text style={styles.text}>{desc}</Text>
        </Card>
      ))}
      <Button variant="ghost" label="Annuler" onPress={onClose} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20 },
  note: { marginVertical: 8 },
  option: { gap: 4, marginBottom: 10 },
  title: { fontWeight: '700' },
});
