import { ScrollView, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { PageSheet } from '@/core/ui/over/PageSheet';

const items: [icon: string, title: string, text: string][] = [
  [
    '🍽️',
    'Journal alimentaire',
    "Saisissez vos repas en texte libre. L'IA calcule automatiquement les calories, protéines, glucides et lipides.",
  ],
  [
    '📷',
    'Scanner code-barres',
    'Scannez un produit pour obtenir ses valeurs nutritionnelles depuis la base Open Food Facts (+ badge casher si activé).',
  ],
  ['🤖', 'Photo de plat', "Photographiez votre assiette : l'IA identifie les aliments et estime les macros."],
  [
    '🎤',
    'Dictée vocale',
    'Dictez votre repas à voix haute. La transcription remplit le champ texte automatiquement.',
  ],
  [
    '💧',
    'Boissons',
    'Enregistrez vos boissons du jour. Chaque type affiche les calories et les 🟠 Croquettes gagnées ou perdues par unité.',
  ],
  [
    '🟠',
    'Croquettes Orvane',
    "Points de récompense santé : l'eau et le thé rapportent des croquettes, les sodas et l'alcool en font perdre.",
  ],
  [
    '🗓️',
    'Plan du jour',
    'Si un plan alimentaire est actif, retrouvez ici les suggestions de repas du jour et validez-les au fur et à mesure.',
  ],
];

export function HelpSheet({ onClose }: { onClose: () => void }) {
  return (
    <PageSheet title="🥗 Module Nutrition" onClose={onClose} onBack={onClose}>
      <ScrollView contentContainerStyle={styles.page}>
        {items.map(([icon, title, text]) => (
          <View key={title} style={styles.item}>
            <Text aria-hidden style={styles.icon}>
              {icon}
            </Text>
            <View style={styles.words}>
              <Text style={styles.title}>{title}</Text>
              <Text color="secondary" style={styles.text}>
                {text}
              </Text>
            </View>
          </View>
        ))}
      </ScrollView>
    </PageSheet>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.lg, padding: spacing.lg, paddingTop: spacing.sm },
  item: { flexDirection: 'row', gap: spacing.md },
  icon: { width: 34, fontSize: 26, lineHeight: 32 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontWeight: '700' },
  text: { fontSize: 15, lineHeight: 21 },
});
