import { fireEvent, render, screen } from '@testing-library/react-native';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { TextField } from '@/core/ui/fields/TextField';
import { withProSession } from './withProSession';

const Form = withProSession(() => <TextField placeholder="form" />);

const at = (session: Partial<AuthContextValue>) => (
  <AuthContext value={{ user: { account_kind: 'pro' }, businessUnlocked: true, ...session } as AuthContextValue}>
    <ThemeProvider>
      <Form />
    </ThemeProvider>
  </AuthContext>
);

test('a screen waits for the lock and the session, and keeps what is typed while the session is renewed', () => {
  const { rerender } = render(at({ businessAdminToken: 'first', businessUnlocked: false }));
  expect(screen.queryByPlaceholderText('form')).toBeNull();
  rerender(at({ businessAdminToken: null, businessSessionError: 'Pas de réseau' }));
  screen.getByText('Pas de réseau');
  rerender(at({ businessAdminToken: 'first' }));
  const field = screen.getByPlaceholderText('form');
  fireEvent.changeText(field, 'half written');
  rerender(at({ businessAdminToken: null }));
  rerender(at({ businessAdminToken: 'second' }));
  expect(screen.getByPlaceholderText('form')).toBe(field);
});
