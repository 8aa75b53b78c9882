import { languageDefinition, useTranslation } from '@/i18n';
import { layoutDirection } from '@/platform/layout/layoutDirection';

/** Whether the screen is laid out from right to left now: what "start" means for a drag or a movement. */
export function useRightToLeft(): boolean {
  const { language } = useTranslation();
  return layoutDirection.shown(languageDefinition(language).isRTL === true);
}
