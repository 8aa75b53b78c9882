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

/** The address of a sound, or one that comes with the app. */
export type Sound = string | number;

/** One sound, released with the component that plays it; nothing plays before it is told to. */
export type UseAudioPlayer = (sound: Sound | null | undefined, options?: { loop?: boolean }) => AudioPlayer;
