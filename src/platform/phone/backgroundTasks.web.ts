import type { BackgroundTasks } from './backgroundTasks.types';

/** A closed page does nothing. */
export const backgroundTasks: BackgroundTasks = { define() {}, register: async () => {} };
