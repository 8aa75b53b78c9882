import { onBrowserBack } from './browserHistory';

/** What the back button is on the phone, the browser's own is there, and the escape key at a keyboard. */
export function onBackPress(action: () => void): () => void {
  const listen = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') action();
  };
  window.addEventListener('keydown', listen);
  const stop = onBrowserBack(action);
  return () => {
    window.removeEventListener('keydown', listen);
    stop();
  };
}
