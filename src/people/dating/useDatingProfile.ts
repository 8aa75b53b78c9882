import { datingApi } from '@/core/api/datingApi';
import { ReadableError } from '@/core/api/ReadableError';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { choosePhoto } from '@/core/media/choosePhoto';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { formOf, readDatingForm } from './datingForm';

/** The user's own profile with what is being changed in it; a reload touches no field that was. */
export function useDatingProfile(onFirstSave: () => void) {
  const { t } = useTranslation();
  const loaded = useLoaded(['dating-profile'], (access) => datingApi.mine(access));
  const profile = loaded.data?.profile ?? null;
  const { form, change, save } = useEdits('dating profile', {
    loaded,
    formOf: (own) => formOf(own?.profile),
    async write(token, typed, { hasDateOfBirth }) {
      const read = readDatingForm(typed, !hasDateOfBirth);
      // What was chosen here may not go with what was chosen elsewhere.
      if (read.problem) throw new ReadableError(t(read.problem));
      const saved = (await datingApi.saveProfile(token, read.profile)).profile;
      return saved && (() => ({ profile: saved, hasDateOfBirth: true }));
    },
    forgotten: ['isVisible'],
  });
  const upload = useSend(() => t('profile.errorAvatar'));
  const [isUploading, follow] = useUnderWay('photo for dating');
  const location = useSend(() => t('chatRoom.errorLocation'));
  const saving = useSend(t('dating.errorSave'));

  const needsBirthDate = loaded.data?.hasDateOfBirth === false;

  async function changePhoto(): Promise<void> {
    const file = await choosePhoto({
      title: t('dating.photoSheetTitle'),
      deniedText: t('profile.permissionRequiredBody'),
      facing: 'front',
      aspect: [3, 4],
    });
    if (!file) return;
    upload.send(
      (token) => follow(uploadApi.image(token, file)),
      ({ url }) => change({ datingPhotoUrl: url }),
    );
  }

  const locate = () =>
    location.send(async () => {
      if (!(await position.askPermission())) {
        void showDialog({
          title: t('chatRoom.permissionRequiredTitle'),
          message: t('chatRoom.permissionRequiredLocation'),
        });
        return;
      }
      const place = await position.current();
      const cityLabel = (await position.cityAt?.(place).catch(() => null)) ?? null;
      change({ place: { ...place, cityLabel } });
    });

  function handleSave(): void {
    const { problem } = readDatingForm(form, needsBirthDate);
    if (problem) return showError(t(problem));
    saving.send(save, (isAll) => {
      if (profile || !isAll) void showDialog({ title: t('dating.savedTitle'), message: t('dating.savedBody') });
      else onFirstSave();
    });
  }

  return {
    profile,
    needsBirthDate,
    /** An empty form must not be saved over a profile that only could not be read. */
    isRead: loaded.data !== undefined,
    failure: loaded.failure,
    reload: loaded.reload,
    form,
    edit: change,
    changePhoto,
    isUploading,
    locate,
    isLocating: location.busy,
    save: handleSave,
    isSaving: saving.busy,
  };
}
