export interface AppForeground {
  isInForeground: () => boolean;
  /** Calls back at each change; returns how to stop. */
  onChange: (listener: (inForeground: boolean) => void) => () => void;
}
