/** What makes a bar move in its own way. */
export interface BarShape {
  sensitivity: number;
  baseline: number;
  phaseMs: number;
}

const BAR_COUNT = 9;
/** A bar at rest, on a scale that ends at 1. */
export const REST = 0.08;

const SILENT_DB = -50;
const MIDDLE = (BAR_COUNT - 1) / 2;

const clamp = (value: number, lowest: number) => Math.min(1, Math.max(lowest, value));

export function drawBarShapes(random: () => number = Math.random): BarShape[] {
  return Array.from({ length: BAR_COUNT }, (_, index) => {
    const fromMiddle = Math.abs(index - MIDDLE) / MIDDLE;
    return {
      sensitivity: 0.55 + 0.5 * random(),
      baseline: REST + 0.05 * (1 - fromMiddle),
      phaseMs: 1000 * random(),
    };
  });
}

/** How far a bar reaches at this input level; a recorder without a meter counts as silence. */
export function barValue({ sensitivity, baseline, phaseMs }: BarShape, metering: number | undefined, now: number): number {
  const level = metering === undefined ? 0 : clamp((metering - SILENT_DB) / -SILENT_DB, 0);
  const wobble = 0.15 * Math.sin((now + phaseMs) / 180);
  return clamp(baseline + level * sensitivity + wobble * level, REST);
}
