/*
 * Runs the step count of one open screen, from the permission checks to the last upload. With a
 * step counter, syncSteps works out the total and this code decides when to call it; without one,
 * the sensor's running figure is added to a stored total. Both ways pass through publish, which
 * keeps the shown figure for the final upload. Releasing sets a flag that is checked after waits,
 * because work begun earlier may still finish once the screen has gone.
 */
import { localDay } from '@/core/format/days';
import type { AppForeground } from '@/platform/phone/appState.types';
import type { Clock } from '@/platform/clock';
import type { SecureStorage } from '@/platform/secureStorage.types';
import type { StepCounter, StepSensor } from '@/platform/phone/stepCounter.types';
import type { createStepSync, StepServices } from './stepSync';

const STEPS_PER_MINUTE = 110;
const REFRESH_MS = 120_000;
/**
 * Steps come in bursts; one look this long after the first of them covers the burst.
 */
const AFTER_STEPS_MS = 3000;

export interface PedometerOptions {
  token?: string | null;
  /** Whether the service is told. */
  sync?: boolean;
  /** After the first count that the service has taken. */
  onFirstSync?: () => void;
}

export interface PedometerState {
  /** There is a step counter that may be read. */
  isAvailable: boolean;
  /** Null until counted. */
  steps: number | null;
  walkingMinutes: number | null;
}

export const notCounting: PedometerState = { isAvailable: false, steps: null, walkingMinutes: null };

export interface PedometerServices extends ReturnType<typeof createStepSync> {
  clock: Clock;
  storage: SecureStorage;
  counter: Pick<StepCounter, 'isAvailable' | 'addStepListener'>;
  sensor: StepSensor;
  foreground: AppForeground;
  putSteps: StepServices['putSteps'];
  completeHealthPermission: () => Promise<void>;
}

/** Counts for one screen until the returned function is called; `latest` tells what the screen wants by then. */
export function startPedometer(
  services: PedometerServices,
  latest: () => PedometerOptions,
  show: (state: PedometerState) => void,
): () => void {
  const { clock, counter, sensor, storage } = services;
  let released = false;
  let shown: number | null = null;
  // -1 means that no count has been taken by the service yet; 0 would be a real count.
  let uploaded = -1;
  // Filled once following has begun, so an earlier release finds nothing to undo.
  const endings: (() => void)[] = [];
  // Does nothing until one of the two ways of following puts its own upload here.
  let finalUpload = () => {};

  function publish(steps: number): void {
    shown = steps;
    show({ isAvailable: true, steps, walkingMinutes: Math.round(steps / STEPS_PER_MINUTE) });
  }

  async function refresh(withUploads: boolean): Promise<void> {
    const { token, sync } = latest();
    // Options are read anew on each call, so a token that arrives or goes while the screen is open
    // takes effect at the next refresh.
    const { total, sent } = await services.syncSteps({ token, send: Boolean(withUploads && sync && token) });
    if (released || total === null) return;
    publish(total);
    if (!sent) return;
    // Must be read before the next line overwrites the marker, or the callback would never run.
    const isFirst = uploaded < 0;
    uploaded = total;
    if (isFirst) latest().onFirstSync?.();
  }

  async function followCounter(): Promise<void> {
    finalUpload = () => {
      const { token, sync } = latest();
      // Skips a count equal to the last one uploaded. It calls syncSteps directly and not refresh,
      // since there is no screen left to show the result.
      if (sync && token && shown !== null && shown !== uploaded) void services.syncSteps({ token });
    };
    // Tells the screen that counting is possible while the first total is still being worked out.
    show({ ...notCounting, isAvailable: true });
    await refresh(true);
    if (released) return;

    let cancelNext = () => {};
    const repeat = () => {
      // Each round replaces the cancel function, so the ending below must call the current one
      // through an arrow.
      cancelNext = clock.after(REFRESH_MS, () => {
        void refresh(true);
        repeat();
      });
    };
    repeat();
    let cancelSoon: (() => void) | null = null;
    const listener = counter.addStepListener(() => {
      // While a timer is pending, further steps don't restart it; otherwise steady walking would
      // put the look off without end.
      cancelSoon ??= clock.after(AFTER_STEPS_MS, () => {
        cancelSoon = null;
        void refresh(false);
      });
    });
    const stopListening = services.foreground.onChange((inForeground) => {
      if (inForeground) void refresh(true);
    });
    endings.push(
      () => cancelNext(),
      () => cancelSoon?.(),
      () => listener?.remove(),
      stopListening,
    );
  }

  /** For phones whose app has no counter of its own: steps count only while the screen is open. */
  async function followSensor(): Promise<void> {
    const day = localDay(new Date(clock.now()));
    const key = `pedometer_total_${day}`;
    const kept = await storage.getItem(key).catch(() => null);
    // A missing or unreadable total starts at 0; the sensor's figure begins anew with each watch,
    // so the stored one is its base.
    const base = Number.parseInt(kept ?? '', 10) || 0;
    if (released) return;
    publish(base);
    endings.push(
      sensor.watch((steps) => {
        publish(base + steps);
        void storage.setItem(key, String(base + steps)).catch(() => {});
      }),
    );
    finalUpload = async () => {
      const { token, sync } = latest();
      // Leaves out 0 as well as null. This way bypasses syncSteps, so the user's switch is checked
      // here.
      if (!sync || !token || !shown || !(await services.isPedometerEnabled())) return;
      await services.putSteps(token, shown, day).catch(() => {});
    };
  }

  async function start(): Promise<void> {
    const hasCounter = counter.isAvailable();
    if (!hasCounter && !(await sensor.isAvailable())) return;
    if (released) return;
    let permission = await sensor.permission();
    // Asks only while the system still allows it and the screen is still there.
    if (!permission.granted && permission.canAskAgain && !released) permission = await sensor.askPermission();
    if (released) return;
    const { token, sync } = latest();
    // After the question before, not over it.
    if (sync) void services.completeHealthPermission();
    if (!permission.granted) return;
    if (token) void services.rememberTokenForBackground(token);
    await (hasCounter ? followCounter() : followSensor());
  }

  start().catch(() => {});

  return () => {
    // The flag comes first, so that a refresh still under way no longer publishes; then timers and
    // listeners end, and the last upload goes out.
    released = true;
    for (const end of endings) end();
    finalUpload();
  };
}
