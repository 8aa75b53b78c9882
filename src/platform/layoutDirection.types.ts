export interface LayoutDirection {
  /** The direction the app started with. */
  startedRightToLeft: boolean;
  set(rightToLeft: boolean, language: string): void;
}
