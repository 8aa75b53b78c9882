export const vibrate = (_milliseconds: number): void => {};
