import { backgroundTasks } from '@/platform/phone/backgroundTasks';

const STEPS_BACKGROUND_TASK = 'ORVANE_STEPS_SYNC';
const EVERY_MINUTES = 15;

backgroundTasks.define(STEPS_BACKGROUND_TASK, async () => {
  const { countInBackground } = await import('./countInBackground');
  await countInBackground();
});

/** So that a day's steps reach the service also when the app stays closed. It never fails. */
export const registerStepsBackgroundTask = (): Promise<void> =>
  backgroundTasks.register(STEPS_BACKGROUND_TASK, EVERY_MINUTES).catch(() => {});
