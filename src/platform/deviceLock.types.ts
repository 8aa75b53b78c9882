export interface DeviceLock {
  /** Whether the owner has set up any way to unlock the device. */
  isEnrolled(): Promise<boolean>;
  hasBiometricHardware(): Promise<boolean>;
  /** False when the user failed or left. */
  prompt(message: string, cancelLabel: string): Promise<boolean>;
}
