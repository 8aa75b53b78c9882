import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

/** A number that drags and animations change. Views that follow it move without being drawn anew. */
export interface Motion {
  get: () => number;
  set: (value: number) => void;
}

export type UseMotion = (start: number) => Motion;

/** One part of a movement: a glide of so many milliseconds, or a spring. */
export type MotionStep = { to: number; ms: number } | { to: number; stiffness: number; damping: number };

/** Replaces the movement that is going on; the steps follow one another. */
export type Animate = (motion: Motion, ...steps: MotionStep[]) => void;

/** How a view looks while its motion has a certain value. */
export interface Look {
  x?: number;
  y?: number;
  scale?: number;
  opacity?: number;
  isGone?: boolean;
}

export interface DragEnd {
  /** From where the drag began, along its axis. */
  distance: number;
  /** Points per second along the axis. */
  speed: number;
  /** In both directions together. */
  wholeMovement: number;
}

export interface Drag {
  axis: 'x' | 'y';
  isEnabled?: boolean;
  /** A shorter movement is a touch. */
  startsAfter?: number;
  /** A finger that first moves the other way scrolls what lies around. */
  leavesScrolling?: boolean;
  /** The motion's value for the distance of the finger. A worklet. */
  follow: (distance: number) => number;
  onEnd: (drag: DragEnd) => void;
}

export interface MovingViewProps extends ViewProps {
  motion: Motion;
  /** A worklet. */
  look?: (value: number) => Look;
  /** The finger or the mouse moves the motion from here. No press follows a drag. */
  drag?: Drag;
}

/** Needed around drags in a window of its own, such as a sheet's. */
export type DragRoot = ComponentType<ViewProps>;
