import type { CameraModule } from '../camera.types';

export const cameraModule: CameraModule | null = null;
