import type { ComponentType, ReactElement } from 'react';
import { useAuth } from '@/core/auth/useAuth';

/** Another account on the phone begins with a new screen: nothing typed, read or opened here is left for it. */
export const perAccount = <Props extends object>(Content: ComponentType<Props>): ((props: Props) => ReactElement) =>
  function OwnScreen(props) {
    const { user } = useAuth();
    return <Content key={user?.id} {...props} />;
  };
