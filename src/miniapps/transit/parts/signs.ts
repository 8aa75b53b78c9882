import { useArrows } from '@/core/hooks/useArrows';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';

/** Signs that point: onwards, and at what is open or closed. */
export function useSigns() {
  const [closed, backward] = useRightToLeft() ? ['◂', '▸'] : ['▸', '◂'];
  return {
    onward: useArrows().onward,
    backward,
    marker: (isOpen: boolean) => (isOpen ? '▾' : closed),
  };
}
