import { setBackgroundColorAsync } from 'expo-system-ui';

export interface WindowAppearance {
  isDark: boolean;
  background: string;
}

/** What shows behind the screens: while the keyboard moves or one screen gives way to another. */
export function dressWindow({ background }: WindowAppearance): void {
  setBackgroundColorAsync(background).catch(() => {});
}
