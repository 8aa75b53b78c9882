import { ApiError } from '@/core/api/ApiError';
import { kept } from '@/core/kept';
import { dismissDialog, getSnapshot } from '@/core/ui/over/dialog';
import { settle } from '@/platform/testing/handClock';
import { sendPatiently } from './sendFile';

test('what the user has given up leaves no trace among what is on its way', async () => {
  const sending = sendPatiently({
    token: '',
    send: () => Promise.reject(new ApiError('', 0)),
    attempt: { place: 'analyses', find: async () => [] },
    explain: () => ({ title: 'Pas envoyé', message: '' }),
  });
  await settle();
  dismissDialog(getSnapshot().dialog!.id);
  expect(await sending).toBeNull();
  expect(kept.read(undefined, 'attempts', (notes) => notes)).toBeUndefined();
});
