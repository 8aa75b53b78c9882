import { ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Over } from '@/core/ui/over/Over';
import { Text } from '@/core/ui/Text';
import { foodBadges } from './foodBadges';

const legend = [
  { ...foodBadges.favor, meaning: 'bon pour votre profil sanguin' },
  { ...foodBadges.moderate, meaning: 'à limiter selon vos résultats' },
  { ...foodBadges.avoid, meaning: "déconseillé d'après votre bilan" },
];

/** What the badges mean; only its button leads on. */
export function IntroModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { colors } = useTheme();
  return (
    <Over visible={visible} onBack={() => {}}>
      <View style={styles.page}>
        <ScrollView
          accessibilityViewIsModal
          keyboardShouldPersistTaps="handled"
          style={[styles.card, { backgroundColor: colors.surface }]}
          contentContainerStyle={styles.content}
        >
          <Text aria-hidden style={styles.icon}>
            🩸
          </Text>
          <Text accessibilityRole="header" style={styles.title}>
            Recommandations personnalisées
          </Text>
          <Text style={styles.text}>
            Cette base alimentaire est enrichie d'indicateurs basés sur vos{' '}
            <Text style={styles.strong}>dernières analyses sanguines</Text>.
          </Text>
          <Text style={styles.text}>
            Votre praticien a identifié, à partir de vos résultats, les aliments à privilégier, ceux à consommer avec
            modération, et ceux à éviter.
          </Text>
          <View style={[styles.legend, { backgroundColor: colors.background }]}>
            {legend.map(({ emoji, label, meaning }) => (
              <Text key={label} style={styles.text}>
                {emoji} <Text style={styles.strong}>{label}</Text> — {meaning}
              </Text>
            ))}
          </View>
          <Text color="secondary" style={styles.note}>
            Ces indications ne remplacent pas l'avis de votre médecin.
          </Text>
          <Button label="J'ai compris" onPress={onClose} />
        </ScrollView>
      </View>
    </Over>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.lg, backgroundColor: '#00000099' },
  card: { width: '100%', maxWidth: 400, flexGrow: 0, borderRadius: radius.lg },
  content: { gap: 12, padding: spacing.lg },
  icon: { fontSize: 40, textAlign: 'center' },
  title: { fontSize: 20, fontWeight: '700', textAlign: 'center' },
  text: { fontSize: 15, lineHeight: 22 },
  strong: { fontSize: 15, fontWeight: '700' },
  legend: { gap: spacing.sm, padding: 12, borderRadius: radius.md },
  note: { fontSize: 13, fontStyle: 'italic' },
});
