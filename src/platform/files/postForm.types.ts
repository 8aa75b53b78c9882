interface FormPost {
  url: string;
  headers: Record<string, string>;
  form: FormData;
  signal: AbortSignal;
  /** The share that has left the phone, from 0 to 1. */
  onProgress?: (share: number) => void;
}

export interface FormAnswer {
  status: number;
  /** Rejects when the line breaks before the whole answer is here. */
  text: Promise<string>;
}

/** Resolves when the answer begins; rejects when none arrives. */
export type PostForm = (post: FormPost) => Promise<FormAnswer>;
