import { Pill } from '@/core/ui/Pill';
import { useTranslation } from '@/i18n';
import { quoteStatusColor } from './quoteRows';

export function QuoteStatus({ status }: { status: string }) {
  const { tAny } = useTranslation();
  const key = `devisList.status${status.charAt(0).toUpperCase()}${status.slice(1)}`;
  return <Pill text={tAny(key, { defaultValue: status })} color={quoteStatusColor(status)} />;
}
