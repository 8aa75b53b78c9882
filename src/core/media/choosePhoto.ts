import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import type { PickedFile } from '@/platform/files/formFile.types';
import type { CameraFacing } from '@/platform/media/imagePicker.types';
import { pickImage } from './pickImage';

interface PhotoChoice {
  title: string;
  /** Why the app asks for the camera or the photos, for who refused it. */
  deniedText: string;
  facing?: CameraFacing;
  aspect?: [number, number];
}

/** Asks where a photo comes from and brings it; null when the user chose none. */
export async function choosePhoto({ title, deniedText, facing, aspect }: PhotoChoice): Promise<PickedFile | null> {
  const source = await showDialog({
    title,
    buttons: [
      { label: i18n.t('profile.takePhoto') },
      { label: i18n.t('profile.pickFromLibrary') },
      { label: i18n.t('common.cancel'), style: 'cancel' },
    ],
  });
  if (source !== 0 && source !== 1) return null;
  const picked = await pickImage(source === 0 ? 'camera' : 'library', source === 0 ? facing : undefined, aspect);
  if (picked.status === 'denied') {
    void showDialog({ title: i18n.t('profile.permissionRequiredTitle'), message: deniedText });
  }
  return picked.status === 'ok' ? picked.file : null;
}
