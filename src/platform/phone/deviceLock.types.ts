/** Whether the owner has set up any way to unlock the device: a PIN counts as much as a fingerprint. */
export type IsBiometricAvailable = () => Promise<boolean>;

/** Whether there is a reader at all, used or not. */
export type HasBiometricHardware = () => Promise<boolean>;

/** False when the user failed or left. */
export type Authenticate = (message: string, cancelLabel: string) => Promise<boolean>;
