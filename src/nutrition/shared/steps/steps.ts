/*
 * Wires the step counting to the phone's own clock, storage, counter and health source and to the
 * daily log requests. The single sync built here also goes into the pedometer services, so calls
 * from either side wait for one another instead of overwriting the stored state.
 */
import { dailyLog } from '../../tracking/requests';
import { loadSession } from '@/core/auth/sessionStore';
import { appForeground } from '@/platform/phone/appState';
import { systemClock } from '@/platform/clock';
import { secureStorage } from '@/platform/secureStorage';
import { stepCounter, stepSensor } from '@/platform/phone/stepCounter';
import { completeHealthPermission, getHealthSteps } from './healthSource';
import type { PedometerServices } from './pedometer';
import { createStepSync } from './stepSync';

/**
 * A permission query that rejects counts as not granted; the counter is then left alone and the
 * reading is null.
 */
const mayCount = () =>
  stepSensor.permission().then(
    ({ granted }) => granted,
    () => false,
  );

const stepSync = createStepSync({
  now: () => systemClock.now(),
  storage: secureStorage,
  readCounter: async () => ((await mayCount()) ? stepCounter.getCumulativeStepsAsync() : null),
  getHealthSteps,
  loadSession,
  putSteps: dailyLog.putSteps,
});

export const { syncSteps, isPedometerEnabled } = stepSync;

export const pedometerServices: PedometerServices = {
  ...stepSync,
  clock: systemClock,
  storage: secureStorage,
  counter: stepCounter,
  sensor: stepSensor,
  foreground: appForeground,
  putSteps: dailyLog.putSteps,
  completeHealthPermission,
};
