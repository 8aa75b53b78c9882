import type { MessageMetadata } from '@/core/api/records/chat';

/** What a signal is called in the reader's language, or in one that many read. */
export function resolveSignalLabel(metadata: MessageMetadata | null | undefined, language: string): string {
  const label = metadata?.label;
  return label?.[language] || label?.en || label?.fr || '';
}
