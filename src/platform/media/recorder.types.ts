/** The settings of the system's own recorder, for each system in its own words. */
export interface RecordingPreset {
  extension: string;
  sampleRate: number;
  numberOfChannels: number;
  bitRate: number;
  isMeteringEnabled: boolean;
  android: { outputFormat: 'mpeg4'; audioEncoder: 'aac' };
  ios: {
    outputFormat: string;
    audioQuality: number;
    linearPCMBitDepth: number;
    linearPCMIsBigEndian: boolean;
    linearPCMIsFloat: boolean;
  };
  web: { mimeType: string; bitsPerSecond: number };
}

export interface RecordedClip {
  uri: string;
  /** With its dot. */
  extension: string;
  mimeType: string;
}

export interface RunningRecording {
  /** The input level in decibels, where the preset asks for it. */
  level(): number | undefined;
  /** Ends the recording and frees the microphone; null when nothing was recorded. */
  stop(): Promise<RecordedClip | null>;
}

export interface Recorder {
  askPermission(): Promise<boolean>;
  start(preset: RecordingPreset): Promise<RunningRecording>;
}
