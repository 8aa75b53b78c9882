import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSend } from '@/core/hooks/useSend';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { ZindoWaveform } from '@/core/media/ZindoWaveform';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { MicrophoneButton } from '../MicrophoneButton';
import { CommandAnswer } from './CommandAnswer';
import { PulseRing } from './PulseRing';
import { useAssistant } from './useAssistant';

const MICROPHONE = 88;

/** The assistant: a command is said or typed, and done. */
export function ZindoScreen() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const assistant = useAssistant();
  const { isRecording, startRecording, stopRecording, cancelRecording, recorder } = useVoiceRecorder(
    TRANSLATE_TURN_RECORDING_PRESET,
  );
  const microphone = useSend(t('zindo.errorGeneric'), { as: 'anyone' });
  const [text, setText] = useState('');
  const isBusy = assistant.working === 'command';
  const typed = text.trim();

  const handleMicPress = () =>
    microphone.send(async () => {
      if (!isRecording) {
        await startRecording();
        return;
      }
      const recording = await stopRecording();
      if (recording) void assistant.say({ ...recording, name: recording.name.replace(/^voice/, 'zindo') });
    });

  function handleSubmitText(): void {
    if (typed && !isBusy) void assistant.type(typed, () => setText((now) => (now === text ? '' : now)));
  }

  return (
    <FormPage>
      <Text color="secondary" style={styles.centred}>
        {t('zindo.micHint')}
      </Text>
      <View style={styles.microphone}>
        {isRecording || isBusy ? null : <PulseRing size={MICROPHONE} />}
        <MicrophoneButton
          label={t(isRecording ? 'zindo.textInputSubmit' : 'zindo.micHint')}
          size={MICROPHONE}
          isRecording={isRecording}
          busy={isBusy}
          onPress={handleMicPress}
          recordingSign={<ZindoWaveform recorder={recorder} isRecording={isRecording} color={colors.primaryText} />}
        />
      </View>
      <Text accessibilityLiveRegion="polite" style={[styles.centred, styles.status]}>
        {isRecording ? t('zindo.listening') : isBusy ? t('zindo.processing') : ''}
      </Text>
      {isRecording ? (
        <TextLink onPress={() => void cancelRecording()} style={[styles.centred, { color: colors.danger }]}>
          ✕ {t('liveTranslate.cancelRecording')}
        </TextLink>
      ) : (
        <View style={styles.typing}>
          <TextField
            placeholder={t('zindo.textInputPlaceholder')}
            value={text}
            onChangeText={setText}
            editable={!isBusy}
            returnKeyType="send"
            onSubmitEditing={handleSubmitText}
            style={styles.field}
          />
          <TextLink disabled={isBusy || !typed} onPress={handleSubmitText}>
            {t('zindo.textInputSubmit')}
          </TextLink>
        </View>
      )}
      <CommandAnswer assistant={assistant} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  microphone: { alignItems: 'center', justifyContent: 'center', paddingVertical: spacing.md },
  status: { minHeight: 22 },
  typing: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  field: { flex: 1, minWidth: 0 },
});
