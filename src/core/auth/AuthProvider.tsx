import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { accountSession } from './accountSession';
import { AuthContext } from './useAuth';

export function AuthProvider({ children }: { children: ReactNode }) {
  const { subscribe, getSnapshot, start } = accountSession;
  const value = useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
  useEffect(start, [start]);
  return <AuthContext value={value}>{children}</AuthContext>;
}
