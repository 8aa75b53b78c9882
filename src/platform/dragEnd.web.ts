/** Letting go of the mouse after a drag also clicks what lies under it. */
export function ignoreClickAfterDrag(): void {
  const swallow = (click: MouseEvent) => {
    click.stopPropagation();
    click.preventDefault();
  };
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}
