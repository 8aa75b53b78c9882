/*
 * Does in the browser what Reanimated and Gesture Handler do on a phone. A motion holds a number
 * and tells its watchers of each change; a view watches it and writes the look straight into its
 * element's style, without a render. Animations change the number frame by frame, and drags do so
 * with each pointer movement. A motion passed to `animate` or to a view with a `look` has to come
 * from this `useMotion`.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { Animate, Drag, DragRoot as Root, Look, Motion, MotionStep, MovingViewProps, UseMotion } from './motion.types';

interface BrowserMotion extends Motion {
  play: (steps: MotionStep[]) => void;
  watch: (watcher: (value: number) => void) => () => void;
}

/**
 * Frames can lie far apart when the page was busy or hidden. A spring then moves on by 32 ms at
 * most instead of leaping.
 */
const LONGEST_FRAME_MS = 32;

function createMotion(value: number): BrowserMotion {
  const watchers = new Set<(value: number) => void>();
  let frame = 0;
  const show = (next: number) => {
    value = next;
    for (const watcher of watchers) watcher(value);
  };

  // Plays the first step and calls itself with the others once that has arrived. Each step starts
  // from the current value and without speed. An empty list ends the movement.
  function play([step, ...rest]: MotionStep[]): void {
    cancelAnimationFrame(frame);
    if (!step) return;
    // Goes straight to where the last step would end: for steps to 1 and then to 0, it shows 0 at
    // once.
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return show(rest.at(-1)?.to ?? step.to);
    const from = value;
    const begun = performance.now();
    let speed = 0;
    let last = begun;
    const draw = (now: number) => {
      let isThere: boolean;
      if ('ms' in step) {
        // A frame's time can lie just before `begun`, hence the 0. From 0 to 100 in 200 ms, half
        // is missing after 100 ms, and the cube of it gives 100 - 100 * 0.125 = 87.5.
        const missing = 1 - Math.min(1, Math.max(0, now - begun) / step.ms);
        isThere = missing === 0;
        show(step.to + (from - step.to) * missing ** 3);
      } else {
        // In small steps, or a stiff spring would shoot away.
        let next = value;
        // A frame of 16 ms takes eight steps of 2 ms each. The speed changes first and then moves
        // the value, which keeps the spring steady.
        for (let left = Math.min(LONGEST_FRAME_MS, now - last); left > 0; left -= 2) {
          speed += ((step.to - next) * step.stiffness - speed * step.damping) * 0.002;
          next += speed * 0.002;
        }
        last = now;
        // Near the target and almost still: both are needed, since a spring also passes its target
        // at full speed. It then takes the exact value.
        isThere = Math.abs(step.to - next) < 0.005 && Math.abs(speed) < 0.05;
        show(isThere ? step.to : next);
      }
      if (isThere) play(rest);
      else frame = requestAnimationFrame(draw);
    };
    frame = requestAnimationFrame(draw);
  }

  return {
    get: () => value,
    set(next) {
      // A drag takes over from a running animation, whose next frame would otherwise overwrite the
      // value.
      cancelAnimationFrame(frame);
      show(next);
    },
    play,
    watch(watcher) {
      watchers.add(watcher);
      // Called at once, so that a new view has its look before the browser paints it.
      watcher(value);
      return () => watchers.delete(watcher);
    },
  };
}

export const useMotion: UseMotion = (start) => useState(() => createMotion(start))[0];

export const DragRoot: Root = View;

export const animate: Animate = (motion, ...steps) => (motion as BrowserMotion).play(steps);

/**
 * What `look` leaves out keeps its last value here, so a look that gives `opacity` or `isGone` for
 * some values should give it for all of them.
 */
function dress({ style }: HTMLElement, { x = 0, y = 0, scale = 1, opacity, isGone }: Look): void {
  // A transform that does nothing still costs a layer of its own.
  style.transform = x || y || scale !== 1 ? `translate(${x}px, ${y}px) scale(${scale})` : '';
  if (opacity !== undefined) style.opacity = String(opacity);
  if (isGone !== undefined) style.display = isGone ? 'none' : 'flex';
}

export function MovingView({ motion, look, drag, ...view }: MovingViewProps) {
  const place = useRef<View>(null);
  // Without a `look` the view watches nothing, and a drag only changes the motion for others.
  useLayoutEffect(() => {
    const node = place.current as unknown as HTMLElement;
    return look && (motion as BrowserMotion).watch((value) => dress(node, look(value)));
  }, [motion, look]);

  // Holds the drag of the latest render, so that a new object each time doesn't set up the
  // listener again, and a drag under way calls the newest `follow` and `onEnd`.
  const latest = useRef(drag);
  useLayoutEffect(() => {
    latest.current = drag;
  });
  const isDraggable = drag !== undefined;
  const leavesScrolling = drag?.leavesScrolling ?? false;
  useEffect(() => {
    if (!isDraggable) return;
    const node = place.current as unknown as HTMLElement;
    // Tells the browser which touches it may scroll with: `pan-y` leaves up and down to it, while
    // movement across comes here. With `none`, it would scroll for no touch that begins on this
    // view.
    node.style.touchAction = !leavesScrolling ? 'none' : latest.current?.axis === 'x' ? 'pan-y' : 'pan-x';
    node.style.userSelect = 'none';
    const begin = (event: PointerEvent) => {
      if (event.isPrimary && event.button === 0 && latest.current?.isEnabled !== false) {
        followPointer(event, motion, () => latest.current!);
      }
    };
    node.addEventListener('pointerdown', begin);
    return () => node.removeEventListener('pointerdown', begin);
  }, [motion, isDraggable, leavesScrolling]);

  return <View {...view} ref={place} />;
}

/** So long back a movement still counts for the speed at its end. */
const SPEED_SPAN_MS = 80;

/**
 * Follows one pointer from its press to its release. The axis and the start distance are fixed at
 * the press. Until the pointer has gone far enough, the motion stays untouched, and a release
 * counts as a plain press.
 */
function followPointer(begin: PointerEvent, motion: Motion, drag: () => Drag): void {
  const { axis, startsAfter = 10, leavesScrolling } = drag();
  let isDragging = false;
  let last = { distance: 0, across: 0 };
  let trail = [{ at: begin.timeStamp, distance: 0 }];

  const measure = ({ clientX, clientY }: PointerEvent) => {
    const [x, y] = [clientX - begin.clientX, clientY - begin.clientY];
    return { distance: axis === 'x' ? x : y, across: Math.abs(axis === 'x' ? y : x) };
  };
  const recent = ({ timeStamp }: PointerEvent) => trail.filter(({ at }) => timeStamp - at < SPEED_SPAN_MS);
  const move = (event: PointerEvent) => {
    if (event.pointerId !== begin.pointerId) return;
    last = measure(event);
    const { distance, across } = last;
    if (!isDragging) {
      // Checked before the start of a drag, so a movement that reaches both limits at once is left
      // to scrolling.
      if (leavesScrolling && across >= startsAfter) return leave();
      // Without `leavesScrolling` the straight distance counts: 6 along and 8 across make 10 and
      // begin the drag.
      if ((leavesScrolling ? Math.abs(distance) : Math.hypot(distance, across)) < startsAfter) return;
      isDragging = true;
    }
    trail = [...recent(event), { at: event.timeStamp, distance }];
    motion.set(drag().follow(distance));
  };
  const end = (event: PointerEvent) => {
    if (event.pointerId !== begin.pointerId) return;
    // Comes before the check, or a mere press would leave its listeners on the window.
    leave();
    if (!isDragging) return;
    ignoreClick();
    // Taken from the last movement, as a `pointercancel` needn't carry a usable place. A cancelled
    // drag also ends with `onEnd`.
    const { distance, across } = last;
    const [first] = recent(event);
    // From the oldest movement still in the span: 40 points in 50 ms are 800 a second. A pointer
    // held still for 80 ms before its release has none left, and the speed is 0.
    const speed = first ? (1000 * (distance - first.distance)) / Math.max(1, event.timeStamp - first.at) : 0;
    drag().onEnd({ distance, speed, wholeMovement: Math.abs(distance) + across });
  };
  const leave = () => {
    window.removeEventListener('pointermove', move);
    window.removeEventListener('pointerup', end);
    window.removeEventListener('pointercancel', end);
  };
  // On the window, so that the drag goes on when the pointer leaves the view.
  window.addEventListener('pointermove', move);
  window.addEventListener('pointerup', end);
  window.addEventListener('pointercancel', end);
}

/** Letting go of the mouse after a drag also clicks what lies under it. */
function ignoreClick(): void {
  const swallow = (click: MouseEvent) => {
    click.stopPropagation();
    click.preventDefault();
  };
  // In the capture phase, so it comes before the handlers of the elements inside.
  window.addEventListener('click', swallow, true);
  // Not every drag ends in a click. The timer removes the listener right after, or it would
  // swallow the user's next real one.
  setTimeout(() => window.removeEventListener('click', swallow, true));
}
