/*
 * Checks that a failed sending waits for a button, and that giving up yields null and clears the
 * kept attempt.
 */
import { ApiError } from '@/core/api/ApiError';
import { kept } from '@/core/kept';
import { dismissDialog, getSnapshot, pressDialogButton } from '@/core/ui/over/dialog';
import { settle } from '@/platform/testing/handClock';
import { sendPatiently } from './sendFile';

test('only a button gives up what failed, and then it leaves no trace among what is on its way', async () => {
  const sending = sendPatiently({
    token: '',
    // Status 0 lies outside 400 to 499, so the failure counts as a broken line and leads to the
    // retry question.
    send: () => Promise.reject(new ApiError('', 0)),
    attempt: { place: 'analyses', find: async () => [] },
    explain: () => ({ title: 'Pas envoyé', message: '' }),
  });
  await settle();
  const { id } = getSnapshot().dialog!;
  dismissDialog(id);
  expect(getSnapshot().open).toBe(true);
  pressDialogButton(id, 0);
  expect(await sending).toBeNull();
  expect(kept.read(undefined, 'attempts', (notes) => notes)).toBeUndefined();
});
