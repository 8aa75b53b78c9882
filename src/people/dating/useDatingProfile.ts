import { useState } from 'react';
import { datingApi } from '@/core/api/datingApi';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { choosePhoto } from '@/core/media/choosePhoto';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { type DatingForm, formOf, readDatingForm } from './datingForm';

/** The user's own profile with what is being changed in it; a reload touches no field that was. */
export function useDatingProfile(onFirstSave: () => void) {
  const { t } = useTranslation();
  const loaded = useLoaded(['dating-profile'], (access) => datingApi.mine(access));
  const profile = loaded.data?.profile ?? null;
  const edits = useEdits('dating profile', formOf(profile), loaded.data !== undefined);
  // Nobody may come back and take themselves for hidden when that was never saved.
  const [visibility, setVisibility] = useState<boolean>();
  const upload = useSend(() => t('profile.errorAvatar'));
  const location = useSend(() => t('chatRoom.errorLocation'));
  const saving = useSend(t('dating.errorSave'));

  const needsBirthDate = loaded.data?.hasDateOfBirth === false;
  const form: DatingForm = { ...edits.form, isVisible: visibility ?? edits.form.isVisible };
  function edit({ isVisible, ...more }: Partial<DatingForm>): void {
    if (isVisible !== undefined) setVisibility(isVisible);
    edits.change(more);
  }

  async function changePhoto(): Promise<void> {
    const file = await choosePhoto({
      title: t('dating.photoSheetTitle'),
      deniedText: t('profile.permissionRequiredBody'),
      facing: 'front',
      aspect: [3, 4],
    });
    if (!file) return;
    upload.send(
      (token) => uploadApi.image(token, file),
      ({ url }) => edit({ datingPhotoUrl: url }),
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
      edit({ ...place, cityLabel });
    });

  function save(): void {
    const read = readDatingForm(form, needsBirthDate);
    if (read.problem) return showError(t(read.problem));
    saving.send(
      (token) => datingApi.saveProfile(token, read.profile),
      (answer) => {
        const saved = answer.profile;
        edits.saved(form, saved ? formOf(saved) : form);
        setVisibility((now) => (now === visibility ? undefined : now));
        if (saved) loaded.change(() => ({ profile: saved, hasDateOfBirth: true }));
        else void loaded.reload();
        if (profile) void showDialog({ title: t('dating.savedTitle'), message: t('dating.savedBody') });
        else onFirstSave();
      },
    );
  }

  return {
    profile,
    needsBirthDate,
    /** An empty form must not be saved over a profile that only could not be read. */
    isRead: loaded.data !== undefined,
    failure: loaded.failure,
    reload: loaded.reload,
    form,
    edit,
    changePhoto,
    isUploading: upload.busy,
    locate,
    isLocating: location.busy,
    save,
    isSaving: saving.busy,
  };
}
