import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useTypedQuestions } from './useTypedQuestions';

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 1 } } as AuthContextValue}>{children}</AuthContext>
);

test('a question leaves the field and comes back before what was typed since, unless it has arrived', () => {
  const { result } = renderHook(useTypedQuestions, { wrapper });
  const field = () => result.current.typed;
  const reopened = () => renderHook(useTypedQuestions, { wrapper }).result.current.typed;

  act(() => result.current.type('De l’eau ?'));
  act(() => result.current.ask('De l’eau ?', ''));
  expect([field(), reopened()]).toEqual(['', 'De l’eau ?']);
  act(() => result.current.type('Du thé'));
  act(() => result.current.ask('Et courir ?', 'Du thé'));
  expect([field(), reopened()]).toEqual(['Du thé', 'De l’eau ?\nEt courir ?\nDu thé']);

  act(() => result.current.arrived('De l’eau ?'));
  expect(field()).toBe('Du thé');
  act(() => result.current.giveBack('Et courir ?'));
  expect(field()).toBe('Et courir ?\nDu thé');
  act(() => result.current.type(''));
  expect(reopened()).toBe('');
});

test('a question that was said before its screen was left takes nothing from what is typed on the next one', () => {
  const left = renderHook(useTypedQuestions, { wrapper });
  left.unmount();
  const { result } = renderHook(useTypedQuestions, { wrapper });
  act(() => result.current.type('Et le matin ?'));
  act(() => left.result.current.ask('Que manger ?'));
  act(() => left.result.current.arrived('Que manger ?'));
  expect(result.current.typed).toBe('Et le matin ?');
});
