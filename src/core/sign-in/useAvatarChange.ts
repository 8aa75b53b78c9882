import { useState } from 'react';
import { rememberAccount } from '@/core/auth/sameAccount';
import { useAuth } from '@/core/auth/useAuth';
import { pickImage } from '@/core/media/pickImage';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/dialog';
import { useTranslation } from '@/i18n';

/** Asks for a picture and makes it the user's own. */
export function useAvatarChange() {
  const { t } = useTranslation();
  const { token, setAvatarUrl } = useAuth();
  const [busy, setBusy] = useState(false);

  async function change(source: 'camera' | 'library'): Promise<void> {
    const isSameAccount = rememberAccount();
    const picked = await pickImage(source, source === 'camera' ? 'front' : undefined, [1, 1]);
    if (picked.status === 'denied') {
      void showDialog({ title: t('profile.permissionRequiredTitle'), message: t('profile.permissionRequiredBody') });
      return;
    }
    if (picked.status === 'cancelled' || !token) return;
    setBusy(true);
    try {
      const { url } = await uploadApi.image(token, picked.file);
      if (isSameAccount()) await setAvatarUrl(url);
    } catch {
      void showDialog({ title: t('common.error'), message: t('profile.errorAvatar') });
    }
    setBusy(false);
  }

  const choose = () =>
    showDialog({
      title: t('profile.avatarSheetTitle'),
      buttons: [
        { label: t('profile.takePhoto'), onPress: () => change('camera') },
        { label: t('profile.pickFromLibrary'), onPress: () => change('library') },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });

  return { busy, choose };
}
