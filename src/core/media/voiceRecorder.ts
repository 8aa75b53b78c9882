import { createListeners } from '@/core/store';
import type { PickedFile } from '@/platform/files/formFile.types';
import type { Recorder, RecordingPreset, RunningRecording } from '@/platform/media/recorder.types';

/** A finished clip: a file ready for any upload, and its length. */
export interface VoiceRecording extends PickedFile {
  durationSeconds: number;
}

interface Parts {
  recorder: Recorder;
  preset: RecordingPreset;
  /** Tells the user that the microphone was refused. */
  onRefused: () => void;
  /** Deletes what nobody wants to hear. */
  discard: (uri: string) => void;
  now?: () => number;
}

/** One microphone, one clip at a time. */
export class VoiceRecorder {
  private running: RunningRecording | null = null;
  private starting: Promise<boolean> | null = null;
  private startedAt = 0;
  /** Set once the microphone is free again and the clip waits for the user. */
  private restedAt: number | null = null;
  private held = 0;
  private readonly listeners = createListeners();

  constructor(private readonly parts: Parts) {}

  readonly subscribe = this.listeners.subscribe;

  readonly isRecording = () => this.running !== null;

  readonly isResting = () => this.restedAt !== null;

  readonly getStatus = () => ({ isRecording: this.running !== null, metering: this.running?.level() });

  /** False when the microphone was refused, or nobody waits for the clip any more. */
  readonly start = (): Promise<boolean> => {
    this.starting ??= this.open().finally(() => (this.starting = null));
    return this.starting;
  };

  private async open(): Promise<boolean> {
    const { recorder, preset, onRefused, now = Date.now } = this.parts;
    if (!(await recorder.askPermission())) {
      if (this.held > 0) onRefused();
      return false;
    }
    // The screen may close while the system asks or the microphone warms up.
    if (this.held === 0) return false;
    const running = await recorder.start(preset);
    if (this.held === 0) {
      await this.drop(running);
      return false;
    }
    this.startedAt = now();
    this.setRunning(running);
    return true;
  }

  readonly stop = async (): Promise<VoiceRecording | null> => {
    const { running, restedAt } = this;
    this.setRunning(null);
    const clip = await running?.stop();
    if (!clip) return null;
    const { now = Date.now } = this.parts;
    const stoppedAt = now();
    return {
      uri: clip.uri,
      name: `voice-${stoppedAt}${clip.extension}`,
      mimeType: clip.mimeType,
      durationSeconds: Math.max(1, Math.round(((restedAt ?? stoppedAt) - this.startedAt) / 1000)),
    };
  };

  readonly cancel = async (): Promise<void> => {
    const running = this.running;
    this.setRunning(null);
    if (running) await this.drop(running);
  };

  /**
   * Keeps the recorder usable until the returned function is called; then the microphone is free again, and what was
   * said is dropped unless it is to wait.
   */
  readonly hold = (clipWaits = false) => {
    this.held += 1;
    return () => {
      this.held -= 1;
      if (this.held > 0) return;
      if (clipWaits) this.rest();
      else void this.cancel();
    };
  };

  private rest(): void {
    const { running } = this;
    if (!running || this.restedAt !== null) return;
    const { now = Date.now } = this.parts;
    const clip = running.stop();
    // Told to whoever asks for the clip.
    clip.catch(() => {});
    this.setRunning({ level: () => undefined, stop: () => clip }, now());
  }

  private async drop(running: RunningRecording): Promise<void> {
    const clip = await running.stop().catch(() => null);
    if (clip) this.parts.discard(clip.uri);
  }

  private setRunning(running: RunningRecording | null, restedAt: number | null = null): void {
    this.running = running;
    this.restedAt = restedAt;
    this.listeners.tell();
  }
}
