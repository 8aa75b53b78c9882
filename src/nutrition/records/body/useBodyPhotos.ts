import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { BodyPhotoSession } from './records';
import { localDay } from '@/core/format/days';
import { useToday } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { pickImage } from '@/core/media/pickImage';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import i18n, { type TextKey } from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import type { PickedFile } from '@/platform/files/formFile.types';
import { sendFile } from '../../shared/sendFile';
import { formWith } from '../../shared/upload';
import { isRunning, useJobPolling } from '../frame/useJobPolling';
import { isUnfinished } from './bodySessions';

async function load(token: string): Promise<BodyPhotoSession[]> {
  return (await noted('BodyPhoto', nutritionApi.getBodyPhotos(token))).photos ?? [];
}

/** Says how to stand, then takes the photo or lets the user choose one. */
async function askForPhoto(title: TextKey, message: TextKey): Promise<PickedFile | null> {
  const choice = await showDialog({
    title: i18n.t(title),
    message: i18n.t(message),
    buttons: [
      { label: 'Prendre la photo' },
      { label: 'Choisir depuis la galerie' },
      { label: i18n.t('nutrition.cancel'), style: 'cancel' },
    ],
  });
  if (choice !== 0 && choice !== 1) return null;
  const picked = await pickImage(choice === 0 ? 'camera' : 'library');
  if (picked.status === 'denied') {
    void showDialog({ title: i18n.t(choice === 0 ? 'nutrition.cameraPermRequired' : 'nutrition.galleryPermRequired') });
  }
  return picked.status === 'ok' ? picked.file : null;
}

/** The user's photo sessions, followed while the service looks at them. */
export function useBodyPhotos() {
  const loaded = useLoaded(['body photos'], load);
  const profile = useLoaded(['profile of body photos'], nutritionApi.getProfile);
  const front = useSend(() => {});
  const side = useSend(() => {});
  const deleting = useSend(
    () => {
      void loaded.reload();
      return { title: 'Impossible de supprimer cette session.' };
    },
    { several: true },
  );
  useJobPolling(loaded, Boolean(loaded.data?.some(({ analysis_status }) => isRunning(analysis_status))));

  const send = (
    upload: typeof front,
    { uri, mimeType }: PickedFile,
    view: 'front' | 'side',
    post: (token: string, form: FormData) => Promise<unknown>,
    /** As it is once the photo has arrived. */
    hasIt: (session: BodyPhotoSession) => boolean,
  ): void =>
    upload.send(
      (token) =>
        sendFile({
          uri,
          token,
          send: async (access): Promise<unknown> =>
            post(access, await formWith('photo', { uri, mimeType, name: `body-${view}-${Date.now()}.jpg` })),
          attempt: { place: 'body photos', find: async (access) => (await load(access)).filter(hasIt) },
          explain: (failure) => ({
            title: i18n.t('nutrition.errorTitle'),
            message: errorMessage(failure, i18n.t('nutrition.photoUploadError'), 'none'),
          }),
        }),
      // It may have arrived although the answer got lost.
      loaded.reload,
    );

  const takeFront = async (): Promise<void> => {
    const photo = await askForPhoto('nutrition.photoFrontTitle', 'nutrition.photoFrontMsg');
    if (!photo) return;
    const post = (token: string, form: FormData) => {
      form.append('taken_at', localDay(new Date()));
      return nutritionApi.uploadBodyPhoto(token, form);
    };
    send(front, photo, 'front', post, isUnfinished);
  };

  const takeSide = async (id: BodyPhotoSession['id']): Promise<void> => {
    const photo = await askForPhoto('nutrition.photoSideTitle', 'nutrition.photoSideMsg');
    if (!photo) return;
    const post = (token: string, form: FormData) => nutritionApi.uploadBodyPhotoSide(token, id, form);
    send(side, photo, 'side', post, (session) => session.id === id && !isUnfinished(session));
  };

  const deleteSession = async (id: BodyPhotoSession['id']): Promise<void> => {
    const question = { title: i18n.t('nutrition.photoDeleteTitle'), message: i18n.t('nutrition.photoDeleteMsg') };
    if (!(await confirm({ ...question, yes: i18n.t('nutrition.delete'), isDestructive: true }))) return;
    deleting.send(
      (token) => nutritionApi.deleteBodyPhoto(token, id),
      () => loaded.change((sessions) => sessions.filter((session) => session.id !== id)),
    );
  };

  const year = Number(useToday().slice(0, 4));
  const birthYear = profile.data?.profile?.birth_year;
  return {
    loaded,
    /** The service may have refused for want of a birth year, which the profile has by now. */
    retry: () => Promise.all([loaded.reload(), profile.reload()]),
    error: loaded.failure ? errorMessage(loaded.failure, 'Impossible de charger vos sessions.', 'belowLimit') : null,
    age: birthYear ? year - birthYear : null,
    takeFront,
    isSendingFront: front.busy,
    takeSide,
    isSendingSide: side.busy,
    deleteSession,
  };
}
