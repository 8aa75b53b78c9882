import { confirm } from './confirm';
import { getSnapshot, pressDialogButton } from './dialog';

const mockAccount = { id: 1 };
jest.mock('@/core/auth/sameAccount', () => ({ activeAccount: () => mockAccount.id }));

test.each([
  ['yes', 1, 1, true],
  ['no', 0, 1, false],
  ['yes to a question that was asked of another account', 1, 2, false],
])('%s', async (_, button, account, expected) => {
  mockAccount.id = 1;
  const answer = confirm({ title: 'Supprimer mon compte ?', yes: 'Continuer' });
  mockAccount.id = account;
  pressDialogButton(getSnapshot().dialog!.id, button);
  expect(await answer).toBe(expected);
});
