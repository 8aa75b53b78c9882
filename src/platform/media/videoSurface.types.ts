import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface VideoSurfaceProps {
  uri: string;
  muted: boolean;
  loop?: boolean;
  /** The system's own buttons; without them the surface takes no touches. */
  controls?: boolean;
  fit: 'cover' | 'contain';
  style?: StyleProp<ViewStyle>;
  onFirstFrame?: () => void;
  /** Four times a second, from 0 to 1. */
  onProgress?: (share: number) => void;
}

/** Plays at once, and stays paused without an error where the system refuses to play with sound. */
export type VideoSurface = ComponentType<VideoSurfaceProps>;
