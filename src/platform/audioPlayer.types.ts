export interface AudioPlayer {
  playing: boolean;
  /** In seconds. */
  currentTime: number;
  /** In seconds; 0 while unknown. */
  duration: number;
  play(this: void): void;
  pause(this: void): void;
  seekTo(this: void, seconds: number): void;
}

/** One sound, released with the component that plays it; nothing plays before it is told to. */
export type UseAudioPlayer = (uri: string | null | undefined, options?: { loop?: boolean }) => AudioPlayer;
