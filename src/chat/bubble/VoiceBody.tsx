import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/ui/Text';
import { writtenIn } from '@/core/ui/writtenIn';
import { useTranslation } from '@/i18n';
import { useSecureMedia } from './useSecureMedia';
import { VoicePlayer } from './VoicePlayer';

interface VoiceBodyProps {
  content: string;
  durationSeconds: number | undefined;
  /** As it was spoken, or translated. */
  transcript: string | undefined;
  color: string;
  readerLanguage: string;
  onLongPress: (() => void) | undefined;
}

export function VoiceBody({ content, durationSeconds, transcript, color, readerLanguage, onLongPress }: VoiceBodyProps) {
  const { t } = useTranslation();
  const uri = useSecureMedia(content);
  if (!uri) return null;
  return (
    <>
      <VoicePlayer
        content={content}
        uri={uri}
        durationSeconds={durationSeconds ?? null}
        tintColor={color}
        onLongPress={onLongPress}
      />
      {transcript ? (
        <View style={[styles.transcript, { borderTopColor: `${color}33` }]}>
          <Text style={[styles.words, { color }, writtenIn(readerLanguage)]}>{transcript}</Text>
        </View>
      ) : (
        <Text style={[styles.missing, { color }]}>
          {t('messageBubble.transcriptUnavailable')}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  transcript: { marginTop: 6, paddingTop: 6, borderTopWidth: StyleSheet.hairlineWidth },
  words: { fontSize: 15, lineHeight: 21, fontStyle: 'italic' },
  missing: { fontSize: 12, fontStyle: 'italic', opacity: 0.75, marginTop: 2 },
});
