import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import i18n from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import { sendFile } from '@/nutrition/shared/sendFile';

/** A question that is spoken; `onHeard` gets its words. */
export function useVoiceQuestion(onHeard: (transcript: string) => Promise<void>) {
  const { token } = useAuth();
  const transcribing = useBusyAction();
  const { isRecording, startRecording, stopRecording, cancelRecording } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);

  const sendVoice = () =>
    transcribing.run(async () => {
      const clip = await stopRecording();
      if (!clip || !token) return;
      let heard = '';
      await sendFile({
        uri: clip.uri,
        async send() {
          const { transcript } = await noted(
            'NutritionChat transcribe voiceSend',
            nutritionApi.transcribeChat(token, clip.uri),
          );
          heard = transcript?.trim() ?? '';
        },
        explain: () => ({
          title: i18n.t('nutrition.meallogTranscriptFailed'),
          message: i18n.t('nutrition.meallogTranscriptFailedMsg'),
        }),
      });
      if (heard) await onHeard(heard);
    });

  return {
    isRecording,
    isTranscribing: transcribing.busy,
    startVoice: async (): Promise<void> => {
      if (token && !isRecording) await startRecording();
    },
    sendVoice,
    cancelVoice: cancelRecording,
  };
}
