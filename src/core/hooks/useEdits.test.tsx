import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useEdits } from './useEdits';

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 1 } } as AuthContextValue}>{children}</AuthContext>
);

const open = (place: string, stored: { name: string; city: string }) =>
  renderHook((record: typeof stored) => useEdits(place, record), { wrapper, initialProps: stored });

test('a change waits for the next visit, unless its field was changed elsewhere since', () => {
  const first = open('company', { name: 'Ana', city: 'Paris' });
  act(() => first.result.current.change({ name: 'Ana Levi', city: 'Lyon' }));
  // What is being typed doesn't vanish under the hand.
  first.rerender({ name: 'Ana', city: 'Nice' });
  expect(first.result.current.form).toEqual({ name: 'Ana Levi', city: 'Lyon' });
  first.unmount();

  expect(open('company', { name: 'Ana', city: 'Nice' }).result.current.form).toEqual({ name: 'Ana Levi', city: 'Nice' });
});

test('what is typed while the form is being saved is still to be saved, whatever the service made of the rest', () => {
  const { result, rerender } = open('shop', { name: 'Ana', city: 'Paris' });
  act(() => result.current.change({ name: 'ana levi', city: 'Lyon' }));
  const sent = result.current;
  act(() => result.current.change({ city: 'Lyon 3e' }));
  const held = { name: 'Ana Levi', city: 'LYON' };
  act(() => sent.saved(sent.form, held));
  rerender(held);
  expect(result.current.form).toEqual({ name: 'Ana Levi', city: 'Lyon 3e' });
});
