import { useState } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { BodyPhotoSession } from './records';
import { useClock } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { storedDayText } from '@/nutrition/shared/days';
import { Notice } from '../frame/Notice';
import { sessionTitle, sortSessions } from './bodySessions';
import { SessionCard } from './SessionCard';
import { useBodyPhotos } from './useBodyPhotos';

export function NutritionBodyPhotoScreen() {
  const photos = useBodyPhotos();
  const { t } = useTranslation();
  const { loaded, error, retry } = photos;
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text variant="h3">📸 Photos corporelles</Text>
        {error ? (
          <Notice tone="red" text={error}>
            <Button variant="ghost" label={t('common.retry')} onPress={() => void retry()} />
          </Notice>
        ) : null}
        <Instructions />
        {loaded.data || loaded.failure ? <Sessions {...photos} /> : <Loading />}
        <Text variant="caption" color="secondary" style={styles.centred}>
          🔒 Photos chiffrées et privées. Jamais partagées sans votre accord.
        </Text>
      </ScrollView>
    </Screen>
  );
}

function Instructions() {
  return (
    <Card style={styles.card}>
      <Text variant="h4">📋 Comment prendre vos photos</Text>
      <Text style={styles.text}>🩲 En slip uniquement — haut nu (homme) ou soutien-gorge (femme)</Text>
      <Text style={styles.text}>🪞 Mettez-vous devant un miroir et prenez la photo via le reflet</Text>
      <Text style={styles.text}>
        📸 <Text style={[styles.text, styles.strong]}>2 photos obligatoires</Text> : une de face, une de côté
      </Text>
      <Text color="secondary" style={[styles.text, styles.italic]}>
        L'IA croise les deux vues pour une composition corporelle précise
      </Text>
    </Card>
  );
}

function Sessions({
  loaded,
  age,
  takeFront,
  isSendingFront,
  takeSide,
  isSendingSide,
  deleteSession,
}: ReturnType<typeof useBodyPhotos>) {
  const [opened, setOpened] = useState<BodyPhotoSession['id'] | null>(null);
  const { unfinished, listed, toRemindOf } = sortSessions(loaded.data ?? []);
  const daysToRemindOf = useClock(toRemindOf);
  return (
    <>
      {daysToRemindOf === null ? null : (
        <Notice
          tone="yellow"
          title="🔔 Temps de refaire vos photos !"
          text={`Votre dernière session date de ${daysToRemindOf} jours. Comparez votre évolution.`}
        />
      )}
      {unfinished ? (
        <Card style={styles.card}>
          <Text style={styles.strong}>{`📸 Session en cours — ${storedDayText(unfinished.taken_at, 'year')}`}</Text>
          <Notice tone="green" title="✅ Photo de face" text="Enregistrée avec succès" />
          <PhotoButton
            label="Prendre la photo de côté"
            caption="La photo de côté déclenche l'analyse IA"
            busy={isSendingSide}
            onPress={() => takeSide(unfinished.id)}
          />
          <Pressable accessibilityRole="button" onPress={() => void deleteSession(unfinished.id)} style={styles.link}>
            <Text color="danger">Annuler cette session</Text>
          </Pressable>
        </Card>
      ) : (
        <PhotoButton
          label={listed.length === 0 ? 'Prendre la photo de face' : 'Nouvelle session'}
          caption="Étape 1/2 · La photo de côté sera demandée ensuite"
          busy={isSendingFront}
          onPress={takeFront}
        />
      )}
      {loaded.data && listed.length === 0 ? (
        <Card style={[styles.card, styles.empty]}>
          <Text aria-hidden style={styles.icon}>
            🧍
          </Text>
          <Text color="secondary" style={styles.centred}>
            {'Aucune session complète encore.\nPrenez vos deux photos pour obtenir votre analyse corporelle.'}
          </Text>
        </Card>
      ) : null}
      {listed.map((session, position) => (
        <SessionCard
          key={session.id}
          session={session}
          title={sessionTitle(position, listed.length)}
          age={age}
          isOpen={opened === session.id}
          onToggle={() => setOpened(opened === session.id ? null : session.id)}
          onDelete={() => void deleteSession(session.id)}
        />
      ))}
    </>
  );
}

interface PhotoButtonProps {
  label: string;
  caption: string;
  busy: boolean;
  onPress: () => unknown;
}

function PhotoButton({ label, caption, busy, onPress }: PhotoButtonProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityState={{ disabled: busy, busy }}
        disabled={busy}
        onPress={() => void onPress()}
        style={({ pressed }) => [styles.photo, { backgroundColor: colors.primary }, (pressed || busy) && styles.dimmed]}
      >
        {busy ? (
          <ActivityIndicator color={colors.primaryText} />
        ) : (
          <Text aria-hidden style={styles.camera}>
            📷
          </Text>
        )}
        <Text color="inverted" style={styles.strong}>
          {busy ? 'Téléchargement…' : label}
        </Text>
      </Pressable>
      <Text variant="caption" color="secondary" style={styles.centred}>
        {caption}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  card: { gap: spacing.sm },
  text: { fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  centred: { textAlign: 'center' },
  link: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  empty: { alignItems: 'center', paddingVertical: spacing.lg },
  icon: { fontSize: 44 },
  photo: { minHeight: 84, alignItems: 'center', justifyContent: 'center', gap: 4, padding: 12, borderRadius: radius.md },
  camera: { fontSize: 26 },
  dimmed: { opacity: 0.7 },
});
