import { defineTask, isTaskRegisteredAsync } from 'expo-task-manager';
import type { BackgroundTasks } from './backgroundTasks.types';

export const backgroundTasks: BackgroundTasks = {
  define(name, run) {
    defineTask(name, async () => {
      const { BackgroundTaskResult } = await import('expo-background-task');
      try {
        await run();
        return BackgroundTaskResult.Success;
      } catch {
        return BackgroundTaskResult.Failed;
      }
    });
  },
  async register(name, everyMinutes) {
    const { BackgroundTaskStatus, getStatusAsync, registerTaskAsync } = await import('expo-background-task');
    if ((await getStatusAsync()) !== BackgroundTaskStatus.Available || (await isTaskRegisteredAsync(name))) return;
    await registerTaskAsync(name, { minimumInterval: everyMinutes });
  },
};
