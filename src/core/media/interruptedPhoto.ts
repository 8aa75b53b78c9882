import { imagePicker } from '@/platform/media/imagePicker';
import { setPendingCameraPhoto } from './pendingCameraPhoto';
import { toFile } from './pickedFile';

/** Some phones end the app while their camera is open: the photo then waits for the next chat. */
export async function recoverInterruptedPhoto(): Promise<void> {
  const asset = await imagePicker.interruptedPhoto().catch(() => null);
  if (asset) setPendingCameraPhoto(toFile(asset));
}
