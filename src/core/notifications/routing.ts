import { authApi } from '@/core/api/authApi';

/** How a tapped notification finds the account that it is addressed to. */
export interface NotificationAccounts {
  getActiveUserId(): number | null;
  isActiveAccountPro(): boolean;
  switchToAccount(userId: number): Promise<boolean>;
  switchToProAccount(): Promise<boolean>;
}

/** The app receives no push messages yet: no device token to hand over, no tap and no call that could wait. */
export function configureNotificationRouting(_accounts: NotificationAccounts | null): void {}

export function registerPushToken(_token: string): void {}

/** Ends the pushes to this device; it never fails. */
export async function unregisterPushToken(token: string): Promise<void> {
  await authApi.updateMe(token, { pushToken: null }).catch(() => {});
}

export function flushPendingNotification(): void {}

export function consumePendingIncomingCall(): void {}
