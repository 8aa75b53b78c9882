import type { PickedFile } from './formFile.types';

export interface DownloadOptions {
  /** What is expected; decides the extension. A family such as "image/*" is not enough. */
  mimeType: string;
  /** For the user to read; taken from the address when absent. */
  name?: string;
  headers?: Record<string, string>;
}

/** Fetches an address into the cache, over an earlier copy of that name. Any answer but a success is a failure. */
export type Download = (url: string, options: DownloadOptions) => Promise<PickedFile>;
