import type { PickedFile } from './formFile.types';

interface DownloadOptions {
  /** What is expected; decides the extension. A family such as "image/*" is not enough. */
  mimeType: string;
  /** For the user to read; taken from the address when absent. */
  name?: string;
  headers?: Record<string, string>;
  /** A place in the cache that holds one file at a time: the copy before this one is deleted. */
  onlyCopyIn?: string;
}

/** Fetches an address into the cache, over an earlier copy of that name. Any answer but a success is a failure. */
export type Download = (url: string, options: DownloadOptions) => Promise<PickedFile>;

/** The copy in such a place, if it is there still. */
export type KeptCopy = (place: string, name: string, mimeType: string) => PickedFile | null;
