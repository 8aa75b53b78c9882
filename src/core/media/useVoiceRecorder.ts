import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import i18n from '@/i18n';
import { discardFile } from '@/platform/files/localFile';
import { recorder } from '@/platform/media/recorder';
import type { Recorder, RecordingPreset } from '@/platform/media/recorder.types';
import { VOICE_NOTE_RECORDING_PRESET } from './recordingPresets';
import { soundTurns } from './sounding';
import { VoiceRecorder, type VoiceRecording } from './voiceRecorder';

export type { VoiceRecording } from './voiceRecorder';
export { TRANSLATE_TURN_RECORDING_PRESET } from './recordingPresets';

function explainRefusal(): void {
  void showDialog({
    title: i18n.t('voiceRecorder.permissionRequiredTitle'),
    message: i18n.t('voiceRecorder.permissionRequiredBody'),
  });
}

/** What sounds in the app would be heard in the clip. */
const quietRecorder: Recorder = {
  askPermission: () => recorder.askPermission(),
  async start(preset) {
    const endQuiet = soundTurns.keepQuiet();
    try {
      const running = await recorder.start(preset);
      return { level: () => running.level(), stop: () => running.stop().finally(endQuiet) };
    } catch (failure) {
      endQuiet();
      throw failure;
    }
  },
};

/**
 * The app's microphone for one screen. A clip that still runs when the screen is covered, by a call for instance, ends
 * there; it is dropped, or waits for the user where `clipWaits`. When the screen closes it is dropped in any case.
 */
export function useVoiceRecorder(preset: RecordingPreset = VOICE_NOTE_RECORDING_PRESET, { clipWaits = false } = {}) {
  const [voice] = useState(() => new VoiceRecorder({ recorder: quietRecorder, preset, onRefused: explainRefusal, discard: discardFile }));
  const isRecording = useSyncExternalStore(voice.subscribe, voice.isRecording);
  const isResting = useSyncExternalStore(voice.subscribe, voice.isResting);
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? voice.hold(clipWaits) : undefined), [voice, isFocused, clipWaits]);
  useEffect(() => () => void voice.cancel(), [voice]);

  async function stopRecording(): Promise<VoiceRecording | null> {
    const clip = await voice.stop().catch(() => null);
    // On a full phone, for instance, nothing is left of what was said.
    if (!clip) showError(i18n.t('chatRoom.errorSendVoice'));
    return clip;
  }

  return {
    isRecording,
    /** The recording has ended and waits to be sent or dropped. */
    isResting,
    startRecording: voice.start,
    stopRecording,
    cancelRecording: voice.cancel,
    /** For whoever draws the input level: `getStatus().metering`, in decibels. */
    recorder: voice,
  };
}
