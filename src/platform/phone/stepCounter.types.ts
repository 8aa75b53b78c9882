export interface StepCounterReading {
  /** Counted since the phone was last started. */
  steps: number;
  /** The same for every reading between two starts of the phone. */
  bootTimeMs: number;
}

/** The phone's own counter, which goes on while the app is closed. Nothing here fails. */
export interface StepCounter {
  isAvailable(): boolean;
  getCumulativeStepsAsync(): Promise<StepCounterReading | null>;
  /** Null where there is nothing to listen to. */
  addStepListener(callback: () => void): { remove(): void } | null;
}

interface StepPermission {
  granted: boolean;
  /** False once the user has refused for good. */
  canAskAgain: boolean;
}

/** The system's live count, which only runs while somebody watches, and the permission that both counts need. */
export interface StepSensor {
  isAvailable(): Promise<boolean>;
  permission(): Promise<StepPermission>;
  askPermission(): Promise<StepPermission>;
  /** Tells the steps since the call; returns how to stop. */
  watch(onSteps: (steps: number) => void): () => void;
}
