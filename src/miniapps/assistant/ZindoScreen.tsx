import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { ZindoWaveform } from '@/core/media/ZindoWaveform';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showDialog } from '@/core/ui/over/dialog';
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
  const [text, setText] = useState('');
  const isBusy = assistant.working === 'command';
  const typed = text.trim();

  async function handleMicPress(): Promise<void> {
    try {
      if (!isRecording) {
        await startRecording();
        return;
      }
      const recording = await stopRecording();
      if (recording) await assistant.say({ ...recording, name: recording.name.replace(/^voice/, 'zindo') });
    } catch (failure) {
      void showDialog({ title: t('common.error'), message: errorMessage(failure, t('zindo.errorGeneric')) });
    }
  }

  async function handleSubmitText(): Promise<void> {
    if (!typed || isBusy) return;
    if (await assistant.type(typed)) setText('');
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
          onPress={() => void handleMicPress()}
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
            onSubmitEditing={() => void handleSubmitText()}
            style={styles.field}
          />
          <TextLink disabled={isBusy || !typed} onPress={() => void handleSubmitText()}>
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
