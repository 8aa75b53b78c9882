import type { AuthUser } from '@/core/api/records/account';
import { hasLaunchedBefore, isRecoverySnoozed, markAsLaunched } from '@/core/preferences/devicePreferences';

/** Whether the user should first be asked for a way to get the account back. */
export async function needsRecoveryScreen(user: AuthUser): Promise<boolean> {
  try {
    if (!(await hasLaunchedBefore())) {
      await markAsLaunched();
      return false;
    }
    if (user.has_recovery_password || user.recovery_email) return false;
    return !(await isRecoverySnoozed(user.id));
  } catch {
    return false;
  }
}
