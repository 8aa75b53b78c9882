import type { PickedFile } from './formFile.types';
import type { ShareOutcome } from '../phone/share.types';

/** "saved" where files cannot be shared: the file was downloaded instead. */
export type FileShareOutcome = ShareOutcome | 'saved';

/** Hands a local file, and a text with it, to another app of the user's choice. */
export type ShareFile = (file: PickedFile, text?: string) => Promise<FileShareOutcome>;
