import { healthSteps } from '@/platform/phone/healthSteps';
import { secureStorage } from '@/platform/secureStorage';

const HEALTH_PREF_KEY = 'use_health_source';
const ASKED_KEY = 'health_source_asked';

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
export async function requestHealthPermission(): Promise<boolean> {
  await secureStorage.setItem(ASKED_KEY, 'true').catch(() => {});
  return healthSteps.askPermission().catch(() => false);
}

/**
 * Whoever switched the source on before the app could read it in the background is asked for that, once. The system asks
 * only for what is missing.
 */
export async function completeHealthPermission(): Promise<void> {
  if (!(await isHealthSourceEnabled())) return;
  const hasAsked = await secureStorage.getItem(ASKED_KEY).catch(() => 'unknown');
  if (hasAsked === null) await requestHealthPermission();
}

/** Null where the source is off, unreadable or empty: the phone's own count stands alone then. */
export async function getHealthSteps(start: Date, end: Date): Promise<number | null> {
  if (!(await isHealthSourceEnabled())) return null;
  const steps = await healthSteps.count(start, end).catch(() => null);
  return typeof steps === 'number' && steps > 0 ? Math.round(steps) : null;
}
