import type { PickedAsset, PictureSource } from './imagePicker.types';

interface PickedVideo extends PickedAsset {
  /** Null when neither the system nor the file tells. */
  durationMs: number | null;
}

export interface VideoPicker {
  askPermission(source: PictureSource): Promise<boolean>;
  /** Null when the user left without a video. */
  pick(source: PictureSource, maxRecordingSeconds: number): Promise<PickedVideo | null>;
}
