import type { HealthSteps } from './healthSteps.types';

/** A browser knows of no steps. */
export const healthSteps: HealthSteps = {
  askPermission: async () => false,
  count: async () => null,
};
