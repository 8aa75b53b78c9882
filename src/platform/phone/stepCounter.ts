import { Pedometer } from 'expo-sensors';
import { stepCounter as counter } from '../../../modules/step-counter';
import type { StepCounter, StepSensor } from './stepCounter.types';

export const stepCounter: StepCounter = {
  isAvailable() {
    try {
      return counter?.isAvailable() ?? false;
    } catch {
      return false;
    }
  },
  async getCumulativeStepsAsync() {
    try {
      return (await counter?.getCumulativeStepsAsync()) ?? null;
    } catch {
      return null;
    }
  },
  addStepListener(callback) {
    try {
      return counter?.addListener('onStepCounter', callback) ?? null;
    } catch {
      return null;
    }
  },
};

export const stepSensor: StepSensor = {
  isAvailable: () => Pedometer.isAvailableAsync(),
  permission: () => Pedometer.getPermissionsAsync(),
  askPermission: () => Pedometer.requestPermissionsAsync(),
  watch(onSteps) {
    const subscription = Pedometer.watchStepCount(({ steps }) => onSteps(steps));
    return () => subscription.remove();
  },
};
