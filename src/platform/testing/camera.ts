import type { CameraModule } from '../media/camera.types';

export const cameraModule: CameraModule | null = null;
