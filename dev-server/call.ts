import type { IncomingMessage, ServerResponse } from 'node:http';

/** An answer other than a success: a status, a text for the user and, where there is one, a code. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: string,
    readonly extra: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

export interface UploadedFile {
  field: string;
  name: string;
  mimeType: string;
  content: Buffer;
}

export interface Call {
  params: Record<string, string>;
  query: URLSearchParams;
  /** The parsed JSON, or the plain fields of a form. */
  body: Record<string, any>;
  files: UploadedFile[];
  /** Who asks; 0 on routes that ask for no account. */
  userId: number;
  token: string;
  request: IncomingMessage;
  response: ServerResponse;
}

/** What a handler returns that has sent its answer by itself. */
export const answered = Symbol('answered');
