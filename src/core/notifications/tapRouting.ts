import { type Clock, pause } from '@/platform/clock';
import type { AppNavigation } from './appNavigation';
import { type PushPayload, RINGING_MS } from './payload';
import { type AppState, notificationSteps, type Step } from './steps';

const AFTER_SWITCH_MS = 400;

/** How a tapped notification finds the account that it is addressed to. */
export interface NotificationAccounts {
  getActiveUserId(): number | null;
  isActiveAccountPro(): boolean;
  switchToAccount(userId: number): Promise<boolean>;
  switchToProAccount(): Promise<boolean>;
  /** Whether the account is signed in here, or waits among the others of this device. */
  holdsAccount(userId: number): boolean;
}

/** Leads each tapped notification to its screen; one that comes before the app is ready waits. */
export function createTapRouting(clock: Clock, navigation: AppNavigation) {
  let accounts: NotificationAccounts | null = null;
  let waiting: PushPayload | null = null;
  const firstParked = new WeakMap<PushPayload, number>();

  const appState = (): AppState => ({
    isNavigationReady: navigation.isReady(),
    focusedRoute: navigation.focusedRoute(),
    account: accounts && { userId: accounts.getActiveUserId(), isPro: accounts.isActiveAccountPro() },
  });

  function park(payload: PushPayload): void {
    if (!firstParked.has(payload)) firstParked.set(payload, clock.now());
    waiting = payload;
  }

  /** False when the account isn't on this device. */
  async function switchTo(to: number | 'pro'): Promise<boolean> {
    const isThere = await (to === 'pro' ? accounts?.switchToProAccount() : accounts?.switchToAccount(to));
    if (isThere) await pause(clock, AFTER_SWITCH_MS);
    return isThere === true;
  }

  const reachAccount = async (userId: number): Promise<boolean> =>
    accounts?.getActiveUserId() === userId || (await switchTo(userId));

  async function changeAccount(to: number | 'pro', payload: PushPayload): Promise<void> {
    if (!(await switchTo(to))) return;
    const steps = notificationSteps(payload, appState());
    // A newer tap may have gone on to another account, which has nothing to do with this one.
    if (!steps.some((step) => 'switchTo' in step)) follow(steps, payload);
  }

  function follow(steps: Step[], payload: PushPayload): void {
    for (const step of steps) {
      if ('wait' in step) park(payload);
      else if ('open' in step) navigation.open(step.open);
      // An account that can't be opened keeps its news to itself.
      else changeAccount(step.switchTo, payload).catch(() => {});
    }
  }

  function handleNotificationData(payload: PushPayload | null | undefined): void {
    if (payload) follow(notificationSteps(payload, appState()), payload);
  }

  function flushPendingNotification(): void {
    const payload = waiting;
    if (!payload || !navigation.isReady() || (accounts && accounts.getActiveUserId() === null)) return;
    waiting = null;
    const hasRungOut = clock.now() - (firstParked.get(payload) ?? 0) > RINGING_MS;
    if (payload.type !== 'incoming_call' || !hasRungOut) handleNotificationData(payload);
  }

  return {
    handleNotificationData,
    flushPendingNotification,
    reachAccount,
    configure: (next: NotificationAccounts | null) => void (accounts = next),
    holdsAccount: (userId: number) => accounts?.holdsAccount(userId) ?? false,
  };
}
