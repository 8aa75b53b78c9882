/*
 * Draws a link whose marker follows `isOpen`; `expanded` is set from the same value, so callers
 * cannot make the two disagree.
 */
import { TextLink, type TextLinkProps } from '@/core/ui/TextLink';
import { useSigns } from './signs';

interface DisclosureProps extends Omit<TextLinkProps, 'expanded' | 'children'> {
  label: string;
  isOpen: boolean;
  onPress: () => void;
}

/** Opens and closes what stands below it. */
export function Disclosure({ label, isOpen, ...rest }: DisclosureProps) {
  const { marker } = useSigns();
  return (
    <TextLink {...rest} expanded={isOpen}>
      {marker(isOpen)} {label}
    </TextLink>
  );
}
