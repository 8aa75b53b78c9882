import { useState } from 'react';
import { usersApi } from '@/core/api/usersApi';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { ReportReasonSheet } from './ReportReasonSheet';

export function ReportButton({ userId }: { userId: number }) {
  const { t } = useTranslation();
  const { send } = useSend(t('userProfile.errorReport'));
  const [isChoosing, setIsChoosing] = useState(false);

  const report = (reason: string) =>
    send(
      (token) => usersApi.report(token, userId, reason),
      () => void showDialog({ title: t('userProfile.reportSentTitle'), message: t('userProfile.reportSentBody') }),
    );

  return (
    <>
      <Button variant="ghost" label={t('userProfile.report')} onPress={() => setIsChoosing(true)} />
      <ReportReasonSheet
        visible={isChoosing}
        title={t('userProfile.reportSheetTitle')}
        onClose={() => setIsChoosing(false)}
        onSelect={report}
      />
    </>
  );
}
