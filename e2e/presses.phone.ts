import assert from 'node:assert/strict';
import { dayFrom } from '../dev-server/days';
import { road } from './harness';

road('the second of two quick presses does not answer the question that the first one has brought', async ({ phone, service }) => {
  const ana = await phone({ name: 'ana', screen: { name: 'Profile', params: {} }, storage: { orvane_biometric_skipped: 'true' } });
  const isDeleted = () => service.controls.seen.some(({ method }) => method === 'DELETE');
  await ana.settle();
  await ana.touch('Supprimer mon compte');
  await ana.settle();
  await ana.touch('Continuer');
  await ana.see('Dernière confirmation');
  await ana.touch('Supprimer définitivement');
  await ana.settle();
  assert.equal(isDeleted(), false);
  await ana.touch('Supprimer définitivement');
  await ana.settle();
  assert.ok(isDeleted());
});

road('quick presses on one button all count, on its sign and beside it', async ({ phone }) => {
  const ana = await phone({ name: 'ana', screen: { name: 'NutritionCheckIn', params: {} }, storage: { orvane_biometric_skipped: 'true' } });
  await ana.settle();
  await ana.touch('‹');
  await ana.touch('‹', 'beside');
  await ana.see(dayFrom(Date.now(), -2));
});
