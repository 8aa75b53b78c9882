export class ApiError extends Error {
  override readonly name = 'ApiError';

  constructor(
    message: string,
    /** The HTTP status; 0 when no answer arrived. */
    readonly status: number,
    readonly banned = false,
    readonly reason: string | null = null,
    readonly data: unknown = null,
  ) {
    super(message);
  }
}
