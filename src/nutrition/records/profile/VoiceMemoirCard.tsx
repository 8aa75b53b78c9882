import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { NutritionProfile, VoiceInsights } from './records';
import { dayText } from '@/core/format/dates';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Press } from '@/core/ui/Press';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { Notice } from '../frame/Notice';
import { MEMOIR_MAX_SECONDS, type useVoiceMemoir } from './useVoiceMemoir';

interface VoiceMemoirCardProps {
  voice: ReturnType<typeof useVoiceMemoir>;
  profile: NutritionProfile;
}

export function VoiceMemoirCard({ voice, profile }: VoiceMemoirCardProps) {
  return (
    <Section
      title="🎤 Parlez-moi de vous"
      hint="Présentez-vous en moins d'une minute : votre rapport à la nourriture, vos activités sportives, vos éventuelles carences. L'IA s'en souviendra pour chaque réponse."
    >
      <Content voice={voice} profile={profile} />
    </Section>
  );
}

function Content({ voice, profile }: VoiceMemoirCardProps) {
  const { colors } = useTheme();
  const { isRecording, seconds, isAnalysing, fresh } = voice;
  const start = () => void voice.start();

  if (isRecording) {
    return (
      <>
        <View style={styles.line}>
          <View style={[styles.dot, { backgroundColor: colors.danger }]} />
          <Text>{`Enregistrement… ${seconds}s / ${MEMOIR_MAX_SECONDS}s`}</Text>
        </View>
        <Button key="stop" label="⏹ Arrêter et analyser" onPress={voice.stopAndSend} />
      </>
    );
  }
  if (isAnalysing) {
    return (
      <View style={styles.line}>
        <ActivityIndicator color={colors.primary} />
        <Text color="secondary">Transcription et analyse en cours…</Text>
      </View>
    );
  }
  if (fresh) {
    return (
      <>
        <Notice tone="green" title="✅ Mémoire enregistrée" text={fresh.memoir}>
          <Insights insights={fresh.insights} withConcerns />
        </Notice>
        <Button variant="outline" label="🎤 Réenregistrer" onPress={start} />
      </>
    );
  }
  if (profile.voice_memoir) {
    const recorded = dayText(profile.voice_memoir_at ?? '', 'month');
    return (
      <>
        {recorded ? (
          <Text variant="caption" color="secondary">
            {`Enregistrée le ${recorded}`}
          </Text>
        ) : null}
        <Text style={styles.text}>{profile.voice_memoir}</Text>
        <Insights insights={profile.voice_insights} />
        <Button variant="outline" label="🎤 Mettre à jour" onPress={start} />
      </>
    );
  }
  return (
    <Press
      label="Commencer ma présentation"
      onPress={start}
      style={[styles.first, { backgroundColor: `${colors.primary}14` }]}
    >
      <Text aria-hidden style={styles.microphone}>
        🎤
      </Text>
      <Text color="link" style={styles.strong}>
        Commencer ma présentation
      </Text>
      <Text variant="caption" color="secondary">
        Moins d'une minute suffit
      </Text>
    </Press>
  );
}

function Insights({ insights, withConcerns = false }: { insights: VoiceInsights | null | undefined; withConcerns?: boolean }) {
  const { potential_deficiencies: deficiencies, health_concerns: concerns } = insights ?? {};
  return (
    <>
      {deficiencies?.length ? <Text style={styles.text}>{`⚠️ Carences évoquées : ${deficiencies.join(', ')}`}</Text> : null}
      {withConcerns && concerns?.length ? (
        <Text style={styles.text}>{`📋 Préoccupations : ${concerns.join(', ')}`}</Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  text: { fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '700', textAlign: 'center' },
  first: { alignItems: 'center', gap: 4, padding: spacing.lg, borderRadius: radius.md },
  microphone: { fontSize: 36 },
});
