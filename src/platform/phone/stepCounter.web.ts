import type { StepCounter, StepSensor } from './stepCounter.types';

/** A browser counts no steps. */
export const stepCounter: StepCounter = {
  isAvailable: () => false,
  getCumulativeStepsAsync: async () => null,
  addStepListener: () => null,
};

const refused = { granted: false, canAskAgain: false };

export const stepSensor: StepSensor = {
  isAvailable: async () => false,
  permission: async () => refused,
  askPermission: async () => refused,
  watch: () => () => {},
};
