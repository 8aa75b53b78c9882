import { createListeners } from '@/core/store';
import { systemClock } from '@/platform/clock';
import { appForeground } from '@/platform/phone/appState';
import { isConnected, onLineReturn } from './socket';

/** So long the user's return waits for the line, which then brings what was told last, too. */
const LINE_WAIT_MS = 3000;
/** Over so long the phones of a hall ask again that have all lost the line at once. */
const SPREAD_MS = 3000;

const listeners = createListeners();
let isUserBack = false;
let cancel: (() => void) | null = null;

/** What is in the background is read again when the user comes back to it. */
function tellIfSeen(): void {
  cancel?.();
  cancel = null;
  isUserBack = false;
  if (appForeground.isInForeground()) listeners.tell();
}

function tellWithin(milliseconds: number): void {
  cancel ??= systemClock.after(milliseconds, tellIfSeen);
}

appForeground.onChange((isInForeground) => {
  isUserBack = isInForeground && !isConnected();
  if (isUserBack) tellWithin(LINE_WAIT_MS);
  else tellIfSeen();
});

onLineReturn(() => {
  if (isUserBack) tellIfSeen();
  else tellWithin(Math.random() * SPREAD_MS);
});

/** Called once when the user comes back to the app, or the line to the service: what is shown may be old by then. */
export const onReturn = listeners.subscribe;
