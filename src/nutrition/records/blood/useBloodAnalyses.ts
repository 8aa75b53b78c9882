import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { BloodAnalysis } from '@/core/api/records/health';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import { pickDocument } from '@/platform/files/documentPicker';
import { appendFile } from '@/platform/files/formFile';
import { askToDelete } from '../frame/askToDelete';
import { utcDay } from '../frame/dates';
import { sendFile } from '../../shared/sendFile';
import { isRunning, useJobPolling } from '../frame/useJobPolling';

async function load(token: string): Promise<BloodAnalysis[]> {
  return (await noted('BloodAnalysis', nutritionApi.getBloodAnalyses(token))).analyses ?? [];
}

/** The user's blood tests, followed while the service reads them. */
export function useBloodAnalyses() {
  const { token } = useAuth();
  const loaded = useLoaded(['blood analyses'], load, { onFocus: false });
  const importing = useBusyAction();
  useJobPolling(loaded, Boolean(loaded.data?.some(({ extraction_status }) => isRunning(extraction_status))));

  const importAnalysis = async (): Promise<void> => {
    const file = await pickDocument(['application/pdf', 'image/*']).catch(() => null);
    if (!file || !token) return;
    await importing.run(async () => {
      const known = loaded.data?.map(({ id }) => id);
      await sendFile({
        uri: file.uri,
        async send() {
          const form = new FormData();
          const name = file.name ?? `analyse-${Date.now()}.pdf`;
          await appendFile(form, 'file', { uri: file.uri, name, mimeType: file.mimeType ?? 'application/pdf' });
          form.append('sample_date', utcDay());
          await nutritionApi.uploadBloodAnalysis(token, form);
        },
        hasArrived: async () => (await load(token)).some(({ id }) => known?.includes(id) === false),
        explain(failure) {
          const title = i18n.t('nutrition.bloodUploadError');
          return { title, message: errorMessage(failure, title, 'belowLimit') };
        },
      });
      // It may have arrived although the answer got lost.
      await loaded.reload();
    });
  };

  const deleteAnalysis = async (id: BloodAnalysis['id']): Promise<void> => {
    const isSure = await askToDelete(i18n.t('nutrition.bloodDeleteTitle'), i18n.t('nutrition.bloodDeleteMsg'));
    if (!isSure || !token) return;
    try {
      await nutritionApi.deleteBloodAnalysis(token, id);
      loaded.change((analyses) => analyses.filter((analysis) => analysis.id !== id));
    } catch {
      void loaded.reload();
      void showDialog({ title: i18n.t('nutrition.errorGeneric'), message: i18n.t('nutrition.bloodDeleteError') });
    }
  };

  return { loaded, isImporting: importing.busy, importAnalysis, deleteAnalysis };
}
