import { useRightToLeft } from '@/core/hooks/useRightToLeft';

/** Signs that point: onwards, and at what is open or closed. */
export function useSigns() {
  const rightToLeft = useRightToLeft();
  const closed = rightToLeft ? '◂' : '▸';
  return {
    onward: rightToLeft ? '←' : '→',
    backward: rightToLeft ? '▸' : '◂',
    marker: (isOpen: boolean) => (isOpen ? '▾' : closed),
  };
}
