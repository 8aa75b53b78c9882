import { createStore } from '@/core/store';

export interface DialogButton {
  label: string;
  onPress?: () => unknown;
  style?: 'default' | 'cancel' | 'destructive';
}

export interface DialogOptions {
  title: string;
  message?: string;
  /** Without any, there is one "OK". */
  buttons?: readonly DialogButton[];
  /** Only its buttons close it: to leave it would throw something away. */
  needsAnswer?: boolean;
}

export interface Dialog extends DialogOptions {
  id: number;
}

interface DialogSnapshot {
  /** The one to draw; it stays while it fades away. */
  dialog: Dialog | null;
  open: boolean;
  /** Another one for each time that a dialog comes up, not for those that follow it at once. */
  opening: number;
}

interface WaitingDialog extends Dialog {
  answer: (index: number | null) => void;
  /** Its screen lies under another one. */
  isCovered?: boolean;
}

const waiting: WaitingDialog[] = [];
const store = createStore<DialogSnapshot>({ dialog: null, open: false, opening: 0 });
let lastId = 0;
let holders = 0;
let delays = 0;

function publish(): void {
  const next = delays > 0 ? undefined : waiting.find(({ isCovered }) => !isCovered);
  const { dialog, open, opening } = store.get();
  store.set({ dialog: next ?? dialog, open: next !== undefined, opening: open || !next ? opening : ++lastId });
}

/**
 * Asks or tells the user something, from anywhere; dialogs wait for one another.
 * Resolves with the index of the pressed button, or null when the user left without choosing.
 */
export function showDialog(options: DialogOptions): Promise<number | null> {
  if (holders > 0) return Promise.resolve(null);
  return new Promise((answer) => {
    waiting.push({ ...options, id: ++lastId, answer });
    publish();
  });
}

/** Closes the dialog, then does what the button is for. */
export function pressDialogButton(id: number, index: number | null): void {
  const position = waiting.findIndex((dialog) => dialog.id === id);
  const [dialog] = position < 0 ? [] : waiting.splice(position, 1);
  if (!dialog) return;
  publish();
  dialog.answer(index);
  if (index !== null) dialog.buttons?.[index]?.onPress?.();
}

/** Leaving a dialog means its cancel button, or the only one it has. */
export function dismissDialog(id: number): void {
  const { buttons = [], needsAnswer } = waiting.find((dialog) => dialog.id === id) ?? {};
  if (needsAnswer) return;
  const cancel = buttons.findIndex(({ style }) => style === 'cancel');
  pressDialogButton(id, cancel >= 0 ? cancel : buttons.length === 1 ? 0 : null);
}

/** Whatever has just come over the screen stands above what was asked there, unless the dialog comes once more. */
export function raiseDialog(): void {
  const shown = store.get();
  if (shown.open) store.set({ ...shown, opening: ++lastId });
}

/** What has been asked so far waits, unanswered, until the returned function is called; new questions come at once. */
export function coverDialogs(): () => void {
  const covered = waiting.filter(({ isCovered }) => !isCovered);
  const turn = (isCovered: boolean) => {
    for (const dialog of covered) dialog.isCovered = isCovered;
    publish();
  };
  turn(true);
  return () => turn(false);
}

/** Whatever is asked waits until the returned function is called: for what has to be answered first, as a ringing call. */
export function delayDialogs(): () => void {
  delays += 1;
  publish();
  return () => {
    delays -= 1;
    publish();
  };
}

/** Whatever is asked ends unanswered. */
export function endDialogs(): void {
  for (const { answer } of waiting.splice(0)) answer(null);
  publish();
}

/** While something stands that no question may cover; returns how to let them come again. */
export function holdBackDialogs(): () => void {
  holders += 1;
  endDialogs();
  return () => void (holders -= 1);
}

export const { subscribe, get: getSnapshot } = store;
