import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { discardFile } from '@/platform/files/localFile';
import { recorder } from '@/platform/media/recorder';
import type { RecordingPreset } from '@/platform/media/recorder.types';
import { VOICE_NOTE_RECORDING_PRESET } from './recordingPresets';
import { VoiceRecorder } from './voiceRecorder';

export type { VoiceRecording } from './voiceRecorder';
export { TRANSLATE_TURN_RECORDING_PRESET } from './recordingPresets';

function explainRefusal(): void {
  void showDialog({
    title: i18n.t('voiceRecorder.permissionRequiredTitle'),
    message: i18n.t('voiceRecorder.permissionRequiredBody'),
  });
}

/** The app's microphone for one screen; a clip that still runs when the screen closes or is covered is dropped. */
export function useVoiceRecorder(preset: RecordingPreset = VOICE_NOTE_RECORDING_PRESET) {
  const [voice] = useState(() => new VoiceRecorder({ recorder, preset, onRefused: explainRefusal, discard: discardFile }));
  const isRecording = useSyncExternalStore(voice.subscribe, voice.isRecording);
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? voice.hold() : undefined), [voice, isFocused]);
  return {
    isRecording,
    startRecording: voice.start,
    stopRecording: voice.stop,
    cancelRecording: voice.cancel,
    /** For whoever draws the input level: `getStatus().metering`, in decibels. */
    recorder: voice,
  };
}
