import type { ComponentType } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

/** What `useTurning` gives, for the style of a `TurningImage` only. */
export type Turning = StyleProp<ImageStyle>;

export type TurningImage = ComponentType<{ source: ImageSourcePropType; style: StyleProp<ImageStyle> }>;

/** A steady full turn every so many milliseconds, the same for every picture that takes it. */
export type UseTurning = (isTurning: boolean, turnMs: number) => Turning;
