/** One sign of three people. */
export const FAMILY = '\u{1F468}\u200D\u{1F469}\u200D\u{1F467}';
