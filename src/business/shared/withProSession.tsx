import { useState, type ComponentType } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { Screen } from '@/core/ui/Screen';
import { LoadError } from './LoadError';

/**
 * A business screen that opens once the company's session stands. While the session is renewed it stays open, with all
 * that was typed in it.
 */
export function withProSession<Props extends object>(Page: ComponentType<Props>): ComponentType<Props> {
  return function ProScreen(props: Props) {
    const hasSession = useAuth().businessAdminToken !== null;
    const [isOpen, setIsOpen] = useState(hasSession);
    if (hasSession && !isOpen) setIsOpen(true);
    if (isOpen) return <Page {...props} />;
    return (
      <Screen>
        <LoadError noSession />
      </Screen>
    );
  };
}
