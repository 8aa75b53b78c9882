import { checkRecoveryPassword, isEmail } from './recoveryRules';

test.each([
  ['lea@orvane.example', true],
  ['a@b@c.fr', false],
  ['lea@orvane', false],
  ['le a@orvane.fr', false],
])('%s is an address: %s', (text, valid) => expect(isEmail(text)).toBe(valid));

test.each([
  [{ password: '1234567', confirmation: 'x', birthDate: '' }, { fault: 'short password' }],
  [{ password: '        ', confirmation: '        x', birthDate: '' }, { fault: 'other confirmation' }],
  [{ password: '12345678', confirmation: '12345678', birthDate: '13/13/2001' }, { fault: 'no date' }],
  [{ password: '        ', confirmation: '        ', birthDate: ' 29/02/2001 ' }, { date: '2001-02-29' }],
])('%j gives %j', (form, result) => expect(checkRecoveryPassword(form)).toEqual(result));
