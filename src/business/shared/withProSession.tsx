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
    const { user, businessAdminToken, businessUnlocked } = useAuth();
    // The guard around all business screens puts the lock here; meanwhile nothing is shown or asked.
    const isLocked = user?.account_kind === 'pro' && !businessUnlocked;
    const mayOpen = businessAdminToken !== null && !isLocked;
    const [isOpen, setIsOpen] = useState(mayOpen);
    if (mayOpen && !isOpen) setIsOpen(true);
    if (isOpen) return <Page {...props} />;
    return <Screen>{isLocked ? null : <LoadError noSession />}</Screen>;
  };
}
