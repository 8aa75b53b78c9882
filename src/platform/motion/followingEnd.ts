/*
 * Lets the list scroll with its own animation, so the glide does nothing.
 */
import type { FollowingEnd } from './followingEnd.types';

export const followingEnd: FollowingEnd = { isAnimated: true, createGlide: () => () => {} };
