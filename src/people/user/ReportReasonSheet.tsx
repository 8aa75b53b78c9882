import { reportReasons } from '@/chat/actions/reportReasons';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { useTranslation } from '@/i18n';

interface ReportReasonSheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  /** Gets the reason as the user read it. */
  onSelect: (reason: string) => void;
}

export function ReportReasonSheet(props: ReportReasonSheetProps) {
  const { t } = useTranslation();
  return (
    <ChoiceSheet {...props} selected={null} options={reportReasons(t).map((reason) => ({ value: reason, label: reason }))} />
  );
}
