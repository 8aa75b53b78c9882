import type { CameraModule } from './camera.types';

/** A browser takes its photos through a file chooser. */
export const cameraModule: CameraModule | null = null;
