import { useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { TranslatedTurn } from './records';
import { translateApi } from './translateApi';
import { useAuth } from '@/core/auth/useAuth';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { uploadApi } from '@/core/media/uploads';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder, type VoiceRecording } from '@/core/media/useVoiceRecorder';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

export type Side = TranslatedTurn['speaker'];

interface LiveTranslationEntry extends TranslatedTurn {
  id: string;
}

/** Where what was said waits until it is saved. */
const TALK = 'face to face';

type Languages = Record<Side, string>;

/** Theirs is English, or French for who speaks English. */
const languagesFor = (own: string | null | undefined): Languages => ({ me: own || 'fr', them: own === 'en' ? 'fr' : 'en' });

const turnOf = ({ speaker, originalText, translatedText, targetLanguage }: LiveTranslationEntry): TranslatedTurn => ({
  speaker,
  originalText,
  translatedText,
  targetLanguage,
});

/**
 * Two people and one phone: each says something in turn and reads it in the other's language. What was said stays until
 * it is saved or deleted.
 */
export function useInterpreter() {
  const { t } = useTranslation();
  const { token, user } = useAuth();
  const own = user?.preferred_language;
  const [languages, setLanguages] = useKept(`languages face to face with ${own}`, languagesFor(own));
  const [entries, setEntries] = useKept<readonly LiveTranslationEntry[]>(TALK, []);
  const [speaker, setSpeaker] = useState<Side | null>(null);
  const [translating, setTranslating] = useState<readonly Side[]>([]);
  const lastEntry = useRef(0);
  const microphone = useSend(t('liveTranslate.errorTranscribe'), { as: 'anyone' });
  const saving = useSend(t('liveTranslate.errorSave'));
  const { isRecording, startRecording, stopRecording, cancelRecording } = useVoiceRecorder(
    TRANSLATE_TURN_RECORDING_PRESET,
  );

  async function translate(session: string, turn: () => Promise<string>, side: Side, from: string, to: string) {
    setTranslating((now) => [...now, side]);
    try {
      const { transcript, translatedText } = await translateApi.live(session, await turn(), to, from);
      lastEntry.current += 1;
      const id = `${Date.now()}-${lastEntry.current}`;
      const entry = { id, speaker: side, originalText: transcript, translatedText, targetLanguage: to };
      setEntries((now) => [entry, ...now]);
    } catch (failure) {
      console.warn('Erreur traducteur face-a-face:', failure);
      const message = errorMessage(failure, t('liveTranslate.errorTranscribe'));
      // Nobody should have to say it all again.
      void confirm({ title: t('common.error'), message, yes: t('common.retry'), needsAnswer: true }).then(
        (again) => void (again && translate(session, turn, side, from, to)),
      );
    }
    setTranslating((now) => now.toSpliced(now.indexOf(side), 1));
  }

  function send(recording: VoiceRecording, side: Side): void {
    if (!token) return;
    let uploaded: string | undefined;
    const upload = async () => {
      uploaded ??= (await uploadApi.audio(token, { ...recording, name: recording.name.replace(/^voice/, 'live') })).url;
      return uploaded;
    };
    void translate(token, upload, side, languages[side], languages[side === 'me' ? 'them' : 'me']);
  }

  const handlePress = (side: Side) =>
    microphone.send(async () => {
      if (!isRecording) {
        if (await startRecording()) setSpeaker(side);
      } else if (speaker === side) {
        const recording = await stopRecording();
        if (recording) send(recording, side);
      }
    });

  function handleSave(): void {
    if (entries.length === 0) return;
    const turns = entries.toReversed().map(turnOf);
    saving.send(
      (session) => translateApi.saveConversation(session, languages.me, languages.them, turns),
      () => {
        // What was said meanwhile has not been saved.
        setEntries((now) => now.filter((entry) => !entries.includes(entry)));
        void showDialog({ title: t('liveTranslate.savedTitle'), message: t('liveTranslate.savedBody') });
      },
      {
        attempt: {
          place: TALK,
          of: entries.map(({ id }) => id),
          async find(session) {
            const { conversations } = await translateApi.listConversations(session);
            return conversations.filter(
              ({ my_language, their_language, entry_count }) =>
                my_language === languages.me && their_language === languages.them && entry_count === turns.length,
            );
          },
        },
      },
    );
  }

  async function handleDelete(): Promise<void> {
    const isSure = await confirm({ title: t('nav.liveTranslate'), yes: t('common.delete'), isDestructive: true });
    if (isSure) setEntries((now) => now.filter((entry) => !entries.includes(entry)));
  }

  return {
    languages,
    setLanguage: (side: Side, language: string) => setLanguages((now) => ({ ...now, [side]: language })),
    handleSwap: () => setLanguages(({ me, them }) => ({ me: them, them: me })),
    entries,
    /** Who is speaking into the phone. */
    speaker: isRecording ? speaker : null,
    translating,
    handlePress,
    cancelRecording,
    handleSave,
    handleDelete,
    isSaving: saving.busy,
  };
}
