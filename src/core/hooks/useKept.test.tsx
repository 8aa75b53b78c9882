import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { keptFiles } from '@/platform/files/keptFiles';
import { kept } from '@/core/kept';
import { useKept } from './useKept';

const as = (id: number) => ({
  wrapper: ({ children }: { children: ReactNode }) => (
    <AuthContext value={{ user: { id } } as AuthContextValue}>{children}</AuthContext>
  ),
});

test('what was sent leaves the field also when its screen was closed and opened again before the answer', () => {
  const before = renderHook(() => useKept('letter', ''), as(1));
  act(() => before.result.current[1]('Bonjour'));
  const [sent, setLetter] = before.result.current;
  before.unmount();

  const after = renderHook(() => useKept('letter', ''), as(1));
  expect(after.result.current[0]).toBe('Bonjour');
  expect(renderHook(() => useKept('letter', ''), as(2)).result.current[0]).toBe('');
  act(() => setLetter((now) => (now === sent ? '' : now)));
  expect(after.result.current[0]).toBe('');
});

test('a form of an earlier version keeps the fields that are the same kind still', () => {
  const first = { title: '', day: null as string | null, people: ['Ana'], isNew: true };
  keptFiles.write('3', 'form', JSON.stringify({ title: 'Fête', day: '2030-06-01', people: 'Ana, Ben' }));
  keptFiles.write('3', 'list', 'null');
  expect(renderHook(() => useKept('form', first), as(3)).result.current[0]).toEqual({ ...first, title: 'Fête', day: '2030-06-01' });
  expect(renderHook(() => useKept('list', ['Ana']), as(3)).result.current[0]).toEqual(['Ana']);
});

test('what stays in memory is in no file, and leaves with its account', () => {
  const open = () => renderHook(() => useKept('passport', '', { staysInMemory: true }), as(4)).result.current;
  const [, setPassport] = open();
  act(() => setPassport('12AB'));
  kept.flush();
  expect([open()[0], keptFiles.read('4', 'passport')]).toEqual(['12AB', null]);
  kept.forget(4);
  expect(open()[0]).toBe('');
});
