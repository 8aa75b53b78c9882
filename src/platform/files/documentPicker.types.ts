import type { PickedAsset } from '../media/imagePicker.types';

/** One file of these MIME types ("audio/*" is one too), copied to where the app can read it; null when the user left. */
export type PickDocument = (types: readonly string[]) => Promise<PickedAsset | null>;
