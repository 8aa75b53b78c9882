/** What the back button is on the phone, the escape key is at a keyboard. */
export function onBackPress(action: () => void): () => void {
  const listen = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') action();
  };
  window.addEventListener('keydown', listen);
  return () => window.removeEventListener('keydown', listen);
}
