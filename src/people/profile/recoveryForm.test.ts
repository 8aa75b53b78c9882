import { ApiError } from '@/core/api/ApiError';
import { deletionFailureText } from './deletionFailure';
import { checkRecoveryForm } from './recoveryForm';

const form = { password: '12345678', confirmation: '12345678', birthDate: '31/02/1990', email: '' };

test.each([
  [{ password: '1234567' }, { error: 'profile.errorPasswordTooShort' }],
  [{ confirmation: '12345679', email: 'lea' }, { error: 'profile.errorPasswordMismatch' }],
  [{ birthDate: '1/2/1990', email: 'lea' }, { error: 'profile.errorInvalidDob' }],
  [{ email: 'lea@orvane' }, { error: 'profile.errorInvalidRecoveryEmail' }],
  [{ email: ' lea@orvane.example ' }, { date: '1990-02-31', email: 'lea@orvane.example' }],
  [{ email: '  ' }, { date: '1990-02-31', email: '' }],
])('%j gives %j', (typed, result) => expect(checkRecoveryForm({ ...form, ...typed })).toEqual(result));

test.each([
  [new ApiError('', 409, false, null, { error: 'Un salon est ouvert' }), 'Un salon est ouvert'],
  [new ApiError('Rien à DELETE /auth/me', 404), 'Plus tard'],
  [new Error('undefined is not a function'), 'Plus tard'],
])('a deletion that failed with %p says %s', (failure, text) =>
  expect(deletionFailureText(failure, 'Plus tard')).toBe(text),
);
