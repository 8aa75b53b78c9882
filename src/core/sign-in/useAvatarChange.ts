import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { choosePhoto } from '@/core/media/choosePhoto';
import { uploadApi } from '@/core/media/uploads';
import { useTranslation } from '@/i18n';

/** Asks for a picture and makes it the user's own. */
export function useAvatarChange() {
  const { t } = useTranslation();
  const { setAvatarUrl } = useAuth();
  const { busy, send } = useSend(() => t('profile.errorAvatar'));
  const [isUploading, follow] = useUnderWay('own picture');

  async function choose(): Promise<void> {
    const file = await choosePhoto({
      title: t('profile.avatarSheetTitle'),
      deniedText: t('profile.permissionRequiredBody'),
      facing: 'front',
      aspect: [1, 1],
    });
    if (!file) return;
    send(
      (token) => follow(uploadApi.image(token, file)),
      ({ url }) => setAvatarUrl(url),
    );
  }

  return { busy: busy || isUploading, choose };
}
