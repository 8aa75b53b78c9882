import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import { useKept, useKeptBeside } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { sendFile } from '../../shared/sendFile';
import type { ScanConfirmation } from '../scanner/product';
import { MEAL_DRAFT, type MealType, type NewMeal } from './mealRules';

const FIRST_TYPE: MealType = 'lunch';

/** The meal that is being written, dictated or photographed. */
export function useMealEntry(day: string, add: (meal: NewMeal, onStored?: () => void) => void) {
  const { t } = useTranslation();
  const { isRecording, startRecording, stopRecording, recorder } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);
  const [text, setText] = useKept(MEAL_DRAFT, '');
  const [isFromPhoto, setIsFromPhoto] = useState(false);
  // What comes back after a failure is only the same attempt with the type that it was sent as.
  const [type, setType] = useKeptBeside<MealType>('type of meal', FIRST_TYPE, text !== '');
  const transcribing = useSend(() => {});
  const describing = useSend(() => {});

  function send(): void {
    const description = text.trim();
    if (!description) return;
    // What was typed meanwhile belongs to the next meal.
    add({ type, day, description }, () => setText((now) => (now === text ? '' : now)));
  }

  async function hear(token: string): Promise<void> {
    const clip = await stopRecording();
    if (!clip) return;
    const heard = await sendFile({
      uri: clip.uri,
      token,
      send: (access) => nutritionApi.transcribeMeal(access, clip.uri),
      explain: (failure) => ({
        title: t('nutrition.meallogTranscriptFailed'),
        message: errorMessage(failure, t('nutrition.meallogTranscriptFailedMsg'), 'none'),
      }),
    });
    if (!heard) return;
    const transcript = heard.answer.transcript?.trim();
    if (transcript) setText((now) => (now ? `${now} ${transcript}` : transcript));
    else void showDialog({ title: t('nutrition.meallogNoTranscript'), message: t('nutrition.meallogNoTranscriptMsg') });
  }

  /** Starts to listen, or ends what is being said. */
  function dictate(): void {
    if (isRecording) transcribing.send(hear);
    // The microphone may give nothing.
    else startRecording().catch(() => {});
  }

  const describePhoto = (uri: string) =>
    describing.send((token) =>
      sendFile({
        uri,
        token,
        async send(access) {
          const { description } = await nutritionApi.describeMealPhoto(access, uri);
          if (!description) return;
          // It takes the place of what stood there, not of what was typed since on the page that was opened anew.
          setText((now) => (now && now !== text ? `${now} ${description}` : description));
          setIsFromPhoto(true);
        },
        explain: () => ({ title: t('nutrition.errorTitle'), message: t('nutrition.meallogPhotoError') }),
      }),
    );

  return {
    text,
    edit: (next: string): void => {
      setText(next);
      setIsFromPhoto(false);
    },
    isFromPhoto: isFromPhoto && text !== '',
    type,
    setType,
    send,
    addScan: (scan: ScanConfirmation) => add({ type, day, description: scan.description, scan }),
    recorder,
    isRecording,
    dictate,
    isTranscribing: transcribing.busy,
    describePhoto,
    isDescribing: describing.busy,
  };
}
