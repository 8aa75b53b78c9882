import { errorMessage, type ServiceWords } from '@/core/api/errorTexts';
import type { DialogOptions } from '@/core/ui/over/dialog';
import i18n from '@/i18n';

/** What a sending that failed says in this section: a text of ours, or what the service says where it may. */
export const failed =
  (text: string, words?: ServiceWords) =>
  (failure: unknown): DialogOptions => ({
    title: i18n.t('nutrition.errorGeneric'),
    message: words ? errorMessage(failure, text, words) : text,
  });
