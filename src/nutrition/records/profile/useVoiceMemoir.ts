import { useEffect, useEffectEvent, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { VoiceInsights } from './records';
import { useSend } from '@/core/hooks/useSend';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import i18n from '@/i18n';
import { sendFile } from '@/nutrition/shared/sendFile';
import { formWith } from '@/nutrition/shared/upload';
import type { ProfileEditor } from './useProfileForm';

export const MEMOIR_MAX_SECONDS = 90;

interface Memoir {
  memoir: string;
  insights: VoiceInsights | null;
}

const explain = (failure: unknown) =>
  errorMessage(failure, "Impossible d'analyser l'enregistrement. Réessayez.", 'belowLimit');

/** The user introduces themselves aloud; what the service made of it for the profile is still to be saved. */
export function useVoiceMemoir({ change, changeStored }: Pick<ProfileEditor, 'change' | 'changeStored'>) {
  const { isRecording, startRecording, stopRecording } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);
  const analysing = useSend(explain);
  const [seconds, setSeconds] = useState(0);
  const [fresh, setFresh] = useState<Memoir | null>(null);

  const start = async (): Promise<void> => {
    setFresh(null);
    setSeconds(0);
    await startRecording();
  };

  const listen = async (uri: string, access: string): Promise<void> => {
    const form = await formWith('audio', { uri, name: 'memoir.m4a', mimeType: 'audio/m4a' });
    const { memoir, insights = null, profile_updates } = await nutritionApi.uploadVoiceMemoir(access, form);
    if (!memoir) return;
    setFresh({ memoir, insights });
    changeStored({ voice_memoir: memoir, voice_memoir_at: new Date().toISOString(), voice_insights: insights });
    if (profile_updates) change(profile_updates, true);
  };

  const stopAndSend = () =>
    analysing.send(async (token) => {
      const clip = await stopRecording();
      if (!clip) return;
      await sendFile({
        uri: clip.uri,
        token,
        send: (access) => listen(clip.uri, access),
        explain: (failure) => ({ title: i18n.t('nutrition.errorTitle'), message: explain(failure) }),
      });
    });

  const tick = useEffectEvent(() => {
    setSeconds(seconds + 1);
    if (seconds + 1 >= MEMOIR_MAX_SECONDS) stopAndSend();
  });
  useEffect(() => {
    if (!isRecording) return;
    const timer = setInterval(() => tick(), 1000);
    return () => clearInterval(timer);
  }, [isRecording]);

  return { isRecording, seconds, isAnalysing: analysing.busy, fresh, start, stopAndSend };
}
