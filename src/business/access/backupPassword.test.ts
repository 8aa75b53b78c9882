import { checkBackupPassword } from './backupPassword';

test.each([
  ['       1', '       1', '', false, { error: 'business.errorPasswordTooShort' }],
  ['12345678', '12345679', '', false, { error: 'business.errorPasswordMismatch' }],
  ['12345678', '12345678', '', true, { error: 'business.errorCurrentPasswordRequired' }],
  [' 12345678 ', '12345678', ' ', true, { password: '12345678' }],
])('%j, %j, %j', (password, confirmation, current, hasPassword, result) => {
  expect(checkBackupPassword({ password, confirmation, current }, hasPassword)).toEqual(result);
});
