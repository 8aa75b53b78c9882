import { appFiles } from '@/platform/files/appFiles';
import { discardPickedFiles } from '@/platform/files/localFile';
import { imagePicker } from '@/platform/media/imagePicker';
import { setPendingCameraPhoto } from './pendingCameraPhoto';
import { toFile } from './pickedFile';

/** There while a photo is picked for a chat, so that the next start knows whose it was. */
const MARK = 'picking-for-chat';

export async function pickForChat<Picked>(pick: () => Promise<Picked>): Promise<Picked> {
  await appFiles.write(MARK, '').catch(() => {});
  try {
    return await pick();
  } finally {
    void appFiles.remove(MARK).catch(() => {});
  }
}

let hasTidied = false;

/**
 * Some phones end the app while their camera or gallery is open: a photo for a chat then waits for the next chat.
 * Whatever else an earlier run left behind, such as a passport on its way to the wallet, goes.
 */
export async function recoverInterruptedPhoto(): Promise<void> {
  const picked = await imagePicker.interruptedPhoto().catch(() => null);
  const wasForChat = (await appFiles.read(MARK).catch(() => null)) !== null;
  await appFiles.remove(MARK).catch(() => {});
  const photo = wasForChat ? picked : null;
  if (photo) setPendingCameraPhoto(toFile(photo));
  // Android also rebuilds the screen of an app that runs on, and what it holds is still wanted.
  if (!hasTidied) discardPickedFiles(photo?.uri);
  hasTidied = true;
}
