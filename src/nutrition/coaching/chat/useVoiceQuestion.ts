import { useEffect, useRef } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { useSend } from '@/core/hooks/useSend';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import i18n from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import { sendFile } from '@/nutrition/shared/sendFile';

/** A question that is spoken; `onHeard` gets its words. */
export function useVoiceQuestion(onHeard: (transcript: string) => void) {
  const transcribing = useSend(() => {});
  // What is typed and on its way may have changed by the time the words are known.
  const hearing = useRef(onHeard);
  useEffect(() => void (hearing.current = onHeard));
  const { isRecording, startRecording, stopRecording, cancelRecording } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);

  async function hear(token: string): Promise<string> {
    const clip = await stopRecording();
    if (!clip) return '';
    const heard = await sendFile({
      uri: clip.uri,
      token,
      send: (access) => noted('NutritionChat transcribe voiceSend', nutritionApi.transcribeChat(access, clip.uri)),
      explain: () => ({
        title: i18n.t('nutrition.meallogTranscriptFailed'),
        message: i18n.t('nutrition.meallogTranscriptFailedMsg'),
      }),
    });
    return heard?.answer.transcript?.trim() ?? '';
  }

  return {
    isRecording,
    isTranscribing: transcribing.busy,
    startVoice: async (): Promise<void> => {
      if (!isRecording) await startRecording();
    },
    sendVoice: () => transcribing.send(hear, (heard) => heard && hearing.current(heard)),
    cancelVoice: cancelRecording,
  };
}
