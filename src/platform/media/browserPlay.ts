/** For the browser's own platform files only: a refusal or an early pause leaves the medium paused. */
export function playQuietly(medium: HTMLMediaElement): void {
  medium.play().catch(() => {});
}
