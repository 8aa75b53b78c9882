import type { CallNotifications } from './callNotifications.types';

/** A closed page can't ring. */
export const callNotifications = (): CallNotifications | null => null;
