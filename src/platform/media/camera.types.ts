import type { ComponentType, Ref } from 'react';
import type { CameraFacing } from './imagePicker.types';

export interface CameraPermission {
  granted: boolean;
  /** False once the user has refused for good. */
  canAskAgain: boolean;
}

export interface CameraHandle {
  /** Resolves with the local picture, or with nothing when the camera gave none. */
  takePicture(): Promise<string | null>;
}

interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  facing: CameraFacing;
  onReady?: () => void;
  /** The text of a product's bar code or a QR code, again and again while it is in view. */
  onBarcode?: (text: string) => void;
}

export interface CameraModule {
  permission(): Promise<CameraPermission>;
  askPermission(): Promise<CameraPermission>;
  /** Fills its parent with what the camera sees. */
  View: ComponentType<CameraViewProps>;
}
