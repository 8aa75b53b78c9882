export interface UserScrolling {
  /** A finger moves the list, or has let go of it. */
  onHold: (isHeld: boolean) => void;
  /** The user has scrolled. */
  onRest: () => void;
}

/** How a list that stands at its end moves when a row comes in there. */
export interface FollowingEnd {
  /** Whether the list moves by itself; otherwise it jumps, and `glide` makes the jump soft. */
  isAnimated: boolean;
  /**
   * For each time that the list, which always hands over the same node, has scrolled. Only a row that has just come in,
   * which `newest` tells, moves softly: rows above that turn out to be higher move nothing.
   * `user` hears what only a phone's list knows by itself.
   */
  createGlide: (user: UserScrolling) => (scroller: unknown, newest: unknown) => void;
}
