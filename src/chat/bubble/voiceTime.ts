interface VoiceProgress {
  playing: boolean;
  currentTime: number;
  /** 0 while the sound itself has not told. */
  duration: number;
}

/** The length before the first second, then where the voice is. */
export function voiceTime({ playing, currentTime, duration }: VoiceProgress, durationSeconds: number | null): string {
  const shown = playing || currentTime > 0 ? currentTime : duration > 0 ? duration : (durationSeconds ?? 0);
  const seconds = Math.max(0, Math.round(shown));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/** A voice that stands at its end starts over. */
export const isAtEnd = ({ currentTime, duration }: VoiceProgress) => duration > 0 && currentTime >= duration - 0.05;
