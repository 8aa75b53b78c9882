export interface LayoutDirection {
  /** The direction the app started with. */
  startedRightToLeft: boolean;
  set(rightToLeft: boolean, language: string): void;
  /** The direction that screens have now, when the language asks for this one. */
  shown(rightToLeft: boolean): boolean;
}
