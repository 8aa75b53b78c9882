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

export interface CameraModule {
  permission(): Promise<CameraPermission>;
  askPermission(): Promise<CameraPermission>;
  /** Fills its parent with what the camera sees. */
  View: ComponentType<{ ref?: Ref<CameraHandle>; facing: CameraFacing; onReady: () => void }>;
}
