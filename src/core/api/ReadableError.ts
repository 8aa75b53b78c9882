/** A failure whose message is written for the user, in the user's language. */
export class ReadableError extends Error {}
