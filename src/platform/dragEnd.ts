/** A press ends when a drag begins, so nothing follows it. */
export function ignoreClickAfterDrag(): void {}
