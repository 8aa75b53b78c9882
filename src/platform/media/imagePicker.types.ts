/** A file as the system hands it over; it may come without a name or a type. */
export interface PickedAsset {
  uri: string;
  name: string | null;
  mimeType: string | null;
}

export type PictureSource = 'camera' | 'library';
export type CameraFacing = 'front' | 'back';

export interface ImagePicker {
  askPermission(source: PictureSource): Promise<boolean>;
  /** Null when the user left without a picture. An aspect lets the user crop where the system can. */
  takePhoto(options: { facing: CameraFacing; aspect?: [number, number] }): Promise<PickedAsset | null>;
  /** In the order of choosing; empty when the user left without one. */
  choosePhotos(options: { limit: number; aspect?: [number, number] }): Promise<PickedAsset[]>;
  /** The picture of a pick during which the system ended the app, once after the restart. */
  interruptedPhoto(): Promise<PickedAsset | null>;
}
