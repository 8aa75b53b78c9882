export const vibrations: (number | number[])[] = [];

export const vibrate = (pattern: number | number[]) => void vibrations.push(pattern);
export const stopVibration = () => {};
