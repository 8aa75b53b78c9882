import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { dateIn } from '@/core/format/dates';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { CheckRow } from '@/core/ui/fields/CheckRow';
import { InView } from '@/core/ui/InView';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { Notice } from '../frame/Notice';
import type { useDoctorReport } from './useDoctorReport';

type Report = ReturnType<typeof useDoctorReport>;

export function ReportCard(props: Report) {
  const { colors } = useTheme();
  const { report, error, isGenerating, generate } = props;
  return (
    <>
      <Section
        title="Compte-rendu pour votre médecin"
        hint="Générez un résumé de vos indicateurs de santé, objectifs et trajectoire de remise en forme. Votre médecin pourra valider que l'approche est adaptée à votre situation."
      >
        {isGenerating ? (
          <View style={styles.generating}>
            <ActivityIndicator size="large" color={colors.primary} />
            <Text color="secondary">Rédaction du compte-rendu en cours…</Text>
          </View>
        ) : (
          <>
            <Button
              label={report ? '🔄  Regénérer le compte-rendu' : '📋  Générer mon compte-rendu'}
              onPress={generate}
            />
            {error ? <Notice tone="red" text={`⚠️ ${error}`} /> : null}
          </>
        )}
      </Section>
      {report && !isGenerating ? <WrittenReport {...props} /> : null}
    </>
  );
}

const generatedText = (instant: string) =>
  dateIn('fr-FR', instant, { day: 'numeric', month: 'long', year: 'numeric', hour: '2-digit', minute: '2-digit' });

function WrittenReport({ report, isRead, setIsRead, copy, sendByMail, ...address }: Report) {
  if (!report) return null;
  return (
    <>
      <Notice tone="blue" text="Lisez ce compte-rendu avant de l'envoyer. Vous pouvez le modifier en copiant/collant." />
      <Card style={styles.card}>
        {report.generatedAt ? (
          <Text variant="caption" color="secondary">
            {`🗓 Généré le ${generatedText(report.generatedAt)}`}
          </Text>
        ) : null}
        <Text selectable style={styles.report}>
          {report.text}
        </Text>
      </Card>
      <CheckRow label="J'ai lu ce compte-rendu" checked={isRead} onPress={() => setIsRead(!isRead)} />
      <MailAddress {...address} />
      <InView style={styles.card}>
        <View style={styles.buttons}>
          <Button variant="outline" label="📋 Copier" onPress={() => void copy()} style={styles.button} />
          <Button label="✉️ Ouvrir messagerie" disabled={!isRead} onPress={() => void sendByMail()} style={styles.button} />
        </View>
        {isRead ? null : (
          <Text variant="caption" color="secondary" style={styles.hint}>
            Cochez "J'ai lu" pour ouvrir votre messagerie
          </Text>
        )}
      </InView>
    </>
  );
}

type MailAddressProps = Pick<Report, 'email' | 'setEmail' | 'isEditingEmail' | 'setIsEditingEmail'>;

function MailAddress({ email, setEmail, isEditingEmail, setIsEditingEmail }: MailAddressProps) {
  return (
    <Card style={styles.card}>
      <Text variant="caption" color="secondary">
        Email du médecin
      </Text>
      {isEditingEmail || !email ? (
        <TextField
          placeholder="docteur@exemple.fr"
          accessibilityLabel="Adresse du compte-rendu"
          keyboardType="email-address"
          autoCapitalize="none"
          autoFocus={isEditingEmail}
          value={email}
          onChangeText={setEmail}
          onFocus={() => setIsEditingEmail(true)}
          onBlur={() => setIsEditingEmail(false)}
        />
      ) : (
        <View style={[styles.buttons, styles.shown]}>
          <Text style={styles.address}>{email}</Text>
          <Pressable accessibilityRole="button" hitSlop={12} onPress={() => setIsEditingEmail(true)}>
            <Text color="link">Modifier</Text>
          </Pressable>
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  generating: { alignItems: 'center', gap: 12, paddingVertical: spacing.md },
  card: { gap: spacing.sm },
  report: { fontSize: 15, lineHeight: 23 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { flex: 1 },
  // As high as the field: what is pressed below stays where it is.
  shown: { minHeight: 52 },
  address: { flex: 1, minWidth: 0 },
  hint: { textAlign: 'center' },
});
