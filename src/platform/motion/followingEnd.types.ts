/** How a list that stands at its end moves when a row comes in there. */
export interface FollowingEnd {
  /** Whether the list moves by itself; otherwise it jumps, and `glide` makes the jump soft. */
  isAnimated: boolean;
  /**
   * For each time that the list, which always hands over the same node, has scrolled. Only a row that has just come in,
   * which `newest` tells, moves softly: rows above that turn out to be higher move nothing.
   * `onRest` hears when the user has scrolled, which only a phone's list tells by itself.
   */
  createGlide: (onRest: () => void) => (scroller: unknown, newest: unknown) => void;
}
