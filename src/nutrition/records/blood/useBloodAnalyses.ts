import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { BloodAnalysis } from './records';
import { localDay } from '@/core/format/days';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import i18n from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import { pickDocument } from '@/platform/files/documentPicker';
import { sendFile } from '../../shared/sendFile';
import { formWith } from '../../shared/upload';
import { isRunning, useJobPolling } from '../frame/useJobPolling';

async function load(token: string): Promise<BloodAnalysis[]> {
  return (await noted('BloodAnalysis', nutritionApi.getBloodAnalyses(token))).analyses ?? [];
}

/** The user's blood tests, followed while the service reads them. */
export function useBloodAnalyses() {
  const loaded = useLoaded(['blood analyses'], load, { onFocus: false });
  const importing = useSend(() => {});
  const deleting = useSend(
    (failure) => {
      void loaded.reload();
      return failed(i18n.t('nutrition.bloodDeleteError'))(failure);
    },
    { several: true },
  );
  useJobPolling(loaded, Boolean(loaded.data?.some(({ extraction_status }) => isRunning(extraction_status))));

  const importAnalysis = async (): Promise<void> => {
    const file = await pickDocument(['application/pdf', 'image/*']).catch(() => null);
    if (!file) return;
    importing.send(
      (token) =>
        sendFile({
          uri: file.uri,
          token,
          async send(access): Promise<unknown> {
            const name = file.name ?? `analyse-${Date.now()}.pdf`;
            const form = await formWith('file', { uri: file.uri, name, mimeType: file.mimeType ?? 'application/pdf' });
            form.append('sample_date', localDay(new Date()));
            return nutritionApi.uploadBloodAnalysis(access, form);
          },
          attempt: { place: 'blood analyses', find: load },
          explain(failure) {
            const title = i18n.t('nutrition.bloodUploadError');
            return { title, message: errorMessage(failure, title, 'belowLimit') };
          },
        }),
      // It may have arrived although the answer got lost.
      loaded.reload,
    );
  };

  const deleteAnalysis = async (id: BloodAnalysis['id']): Promise<void> => {
    const question = { title: i18n.t('nutrition.bloodDeleteTitle'), message: i18n.t('nutrition.bloodDeleteMsg') };
    if (!(await confirm({ ...question, yes: i18n.t('nutrition.delete'), isDestructive: true }))) return;
    deleting.send(
      (token) => nutritionApi.deleteBloodAnalysis(token, id),
      () => loaded.change((analyses) => analyses.filter((analysis) => analysis.id !== id)),
    );
  };

  return { loaded, isImporting: importing.busy, importAnalysis, deleteAnalysis };
}
