import { useEffect, useEffectEvent } from 'react';
import { datingApi } from '@/core/api/datingApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { choosePhoto } from '@/core/media/choosePhoto';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { type DatingForm, formOf, readDatingForm } from './datingForm';

/** The user's own profile with what is being changed in it; a reload touches no field that was. */
export function useDatingProfile(onFirstSave: () => void) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const loaded = useLoaded(['dating-profile'], (access) => datingApi.mine(access));
  const [edits, setEdits] = useKept<Partial<DatingForm>>('dating profile', {});
  // Nobody may come back and take themselves for hidden when that was never saved.
  const forgetVisibility = useEffectEvent(() =>
    setEdits((now) => Object.fromEntries(Object.entries(now).filter(([name]) => name !== 'isVisible'))),
  );
  useEffect(() => () => forgetVisibility(), []);
  const upload = useBusyAction();
  const location = useBusyAction();
  const saving = useBusyAction();

  const profile = loaded.data?.profile ?? null;
  const needsBirthDate = loaded.data?.hasDateOfBirth === false;
  const form: DatingForm = { ...formOf(profile), ...edits };
  const edit = (more: Partial<DatingForm>) => setEdits((before) => ({ ...before, ...more }));
  const explain = (message: string) => void showDialog({ title: t('common.error'), message });

  async function changePhoto(): Promise<void> {
    const file = await choosePhoto({
      title: t('dating.photoSheetTitle'),
      deniedText: t('profile.permissionRequiredBody'),
      facing: 'front',
      aspect: [3, 4],
    });
    if (!file || !token) return;
    await upload.run(
      async () => edit({ datingPhotoUrl: (await uploadApi.image(token, file)).url }),
      () => explain(t('profile.errorAvatar')),
    );
  }

  const locate = () =>
    location.run(
      async () => {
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
      },
      () => explain(t('chatRoom.errorLocation')),
    );

  async function save(): Promise<void> {
    if (!token) return;
    const read = readDatingForm(form, needsBirthDate);
    if (read.problem) return explain(t(read.problem));
    await saving.run(
      async () => {
        const answer = await datingApi.saveProfile(token, read.profile);
        // What was changed while the save ran is still to be saved.
        setEdits((now) =>
          Object.fromEntries(Object.entries(now).filter(([name, value]) => edits[name as keyof DatingForm] !== value)),
        );
        loaded.change(() => ({ profile: answer.profile, hasDateOfBirth: true }));
        if (profile) void showDialog({ title: t('dating.savedTitle'), message: t('dating.savedBody') });
        else onFirstSave();
      },
      (failure) => explain(errorMessage(failure, t('dating.errorSave'))),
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
