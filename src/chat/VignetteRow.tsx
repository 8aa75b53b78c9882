import type { VignetteCategory } from '@/core/api/records/rooms';

export interface VignetteRowProps {
  roomId: number;
  onSelect: (category: VignetteCategory) => void;
  disabled?: boolean;
}

/** The kinds of signal that a room offers. */
export function VignetteRow(_props: VignetteRowProps) {
  return null;
}
