import type { ChatMessage } from '@/core/api/records/chat';

export interface ResolveSignalSheetProps {
  /** The signal to resolve; the sheet shows while there is one. */
  message: ChatMessage | null;
  onClose: () => void;
  onConfirm: (helperUserIds: number[]) => void;
}

/** Marks an own signal as resolved and thanks those who helped. */
export function ResolveSignalSheet(_props: ResolveSignalSheetProps) {
  return null;
}
