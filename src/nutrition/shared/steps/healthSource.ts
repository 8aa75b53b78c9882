import { healthSteps } from '@/platform/phone/healthSteps';
import { secureStorage } from '@/platform/secureStorage';

const HEALTH_PREF_KEY = 'use_health_source';

export async function isHealthSourceEnabled(): Promise<boolean> {
  try {
    return (await secureStorage.getItem(HEALTH_PREF_KEY)) === 'true';
  } catch {
    return false;
  }
}

export async function setHealthSourceEnabled(enabled: boolean): Promise<void> {
  try {
    await secureStorage.setItem(HEALTH_PREF_KEY, String(enabled));
  } catch {
    // The switch stays as it was at the next start.
  }
}

/** True only when steps may be read from the phone's health record. */
export const requestHealthPermission = (): Promise<boolean> => healthSteps.askPermission().catch(() => false);

/** Null where the source is off, unreadable or empty: the phone's own count stands alone then. */
export async function getHealthSteps(start: Date, end: Date): Promise<number | null> {
  if (!(await isHealthSourceEnabled())) return null;
  const steps = await healthSteps.count(start, end).catch(() => null);
  return typeof steps === 'number' && steps > 0 ? Math.round(steps) : null;
}
