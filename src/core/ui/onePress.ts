const DOUBLE_PRESS_MS = 500;

/** For one place on the screen: what is pressed elsewhere is no second press there. */
export function createOnePress() {
  let last: { row: unknown; at: number } = { row: undefined, at: -Infinity };
  return (row: unknown, act: () => void): void => {
    const at = performance.now();
    if (row !== last.row && at - last.at < DOUBLE_PRESS_MS) return;
    last = { row, at };
    act();
  };
}

/**
 * For what takes its row out of a list: the next one comes in under the finger, and some press twice. `row` is whatever
 * tells the rows apart; more than one press on the same row is meant.
 */
export const onePress = createOnePress();
