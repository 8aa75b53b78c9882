/** Movements count in the direction that opens the drawer; speeds are points per second. */
export interface DrawerDrag {
  distance: number;
  speed: number;
}

const LARGE_DRAG = 50;
const FAST_DRAG = 300;
const SMALL_TOUCH = 6;

export function panelAsksToClose({ distance, speed }: DrawerDrag): boolean {
  return distance < -LARGE_DRAG || speed < -FAST_DRAG;
}

/** What letting go of a tab asks for: a touch that hardly moved is a tap. */
export function tabAsksToToggle(isOpen: boolean, drag: DrawerDrag, wholeMovement: number): boolean {
  if (wholeMovement < SMALL_TOUCH) return true;
  return isOpen ? panelAsksToClose(drag) : drag.distance > LARGE_DRAG || drag.speed > FAST_DRAG;
}
