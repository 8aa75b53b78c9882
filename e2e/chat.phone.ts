import { road } from './harness';

const MESSAGE = 'Qui a une lampe ? 🔦';

road('a code leads into a room, where a message reaches the other phone', async ({ phone }) => {
  const join = async (name: string) => {
    const guest = await phone({ name, screen: { name: 'JoinByCode', params: {} }, storage: { orvane_biometric_skipped: 'true' } });
    await guest.see('Rejoindre');
    await guest.type("Code d'invitation", 'BIENVENUE');
    await guest.press('Rejoindre');
    await guest.see('SOIREE ENTRE AMIS');
    return guest;
  };
  const [nina, tobias] = await Promise.all([join('nina'), join('tobias')]);
  await nina.type('Ecrire un message...', MESSAGE);
  await nina.press('Envoyer');
  await nina.see(MESSAGE);
  await tobias.see(MESSAGE);
});
