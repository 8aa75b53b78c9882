import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let times = 0;

/**
 * Keeps the screen lit until the returned function is called, for who speaks or listens and touches nothing meanwhile:
 * when it goes dark, Android pauses the app, and with it the microphone and whatever sounds.
 */
export function keepAwake(): () => void {
  times += 1;
  const tag = `awake-${times}`;
  const begun = activateKeepAwakeAsync(tag).catch(() => {});
  return () => void begun.then(() => deactivateKeepAwake(tag)).catch(() => {});
}
