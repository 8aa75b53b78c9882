const STEP = 50;
const LEAST = 1200;
const MOST = 4500;

const steppedGoal = (goal: number, direction: 1 | -1): number =>
  Math.min(MOST, Math.max(LEAST, goal + direction * STEP));

/**
 * Moves a goal up and down while it is being saved: one request at a time, the latest goal last. `onChange` tells the
 * goal that is wanted and not yet saved, and null when there is none any more, whether it was saved or refused.
 */
export function createGoalStepper(onChange: (wanted: number | null) => void) {
  let wanted: number | null = null;

  return async function step(shown: number, direction: 1 | -1, save: (goal: number) => Promise<void>): Promise<void> {
    const isSaving = wanted !== null;
    const goal = steppedGoal(wanted ?? shown, direction);
    if (goal === (wanted ?? shown)) return;
    wanted = goal;
    onChange(goal);
    if (isSaving) return;
    for (let next = goal; ; next = wanted) {
      await save(next).catch(() => {});
      if (wanted === next) break;
    }
    wanted = null;
    onChange(null);
  };
}
