import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { usersApi } from '@/core/api/usersApi';
import { useAuth } from '@/core/auth/useAuth';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { ReportReasonSheet } from './ReportReasonSheet';

export function ReportButton({ userId }: { userId: number }) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const [isChoosing, setIsChoosing] = useState(false);

  async function report(reason: string): Promise<void> {
    if (!token) return;
    try {
      await usersApi.report(token, userId, reason);
      void showDialog({ title: t('userProfile.reportSentTitle'), message: t('userProfile.reportSentBody') });
    } catch (failure) {
      void showDialog({ title: t('common.error'), message: errorMessage(failure, t('userProfile.errorReport')) });
    }
  }

  return (
    <>
      <Button variant="ghost" label={t('userProfile.report')} onPress={() => setIsChoosing(true)} />
      <ReportReasonSheet
        visible={isChoosing}
        title={t('userProfile.reportSheetTitle')}
        onClose={() => setIsChoosing(false)}
        onSelect={(reason) => void report(reason)}
      />
    </>
  );
}
