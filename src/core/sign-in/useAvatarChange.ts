import { useState } from 'react';
import { rememberAccount } from '@/core/auth/sameAccount';
import { useAuth } from '@/core/auth/useAuth';
import { choosePhoto } from '@/core/media/choosePhoto';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

/** Asks for a picture and makes it the user's own. */
export function useAvatarChange() {
  const { t } = useTranslation();
  const { token, setAvatarUrl } = useAuth();
  const [busy, setBusy] = useState(false);

  async function choose(): Promise<void> {
    const isSameAccount = rememberAccount();
    const file = await choosePhoto({
      title: t('profile.avatarSheetTitle'),
      deniedText: t('profile.permissionRequiredBody'),
      facing: 'front',
      aspect: [1, 1],
    });
    if (!file || !token) return;
    setBusy(true);
    try {
      const { url } = await uploadApi.image(token, file);
      if (isSameAccount()) await setAvatarUrl(url);
    } catch {
      void showDialog({ title: t('common.error'), message: t('profile.errorAvatar') });
    }
    setBusy(false);
  }

  return { busy, choose };
}
