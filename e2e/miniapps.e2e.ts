import { road } from './harness';

const terminal = { latitude: 32.0826, longitude: 34.7967 };
const towardsTheAirport = { latitude: 32.03, longitude: 34.83 };

road('a rider finds a bus from where they are, leaves later, comes back to the search and follows the ride', async ({ person }) => {
  const { page } = await person({ name: 'ana', screen: { name: 'Transit', params: {} }, position: terminal });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await button('Utiliser ma position').click();
  await page.getByText('📍 Ma position').waitFor();

  await page.getByPlaceholder('Ville...').fill('JERU');
  await button('Jérusalem Jerusalem').click();
  await button('Gare centrale').click();
  await page.getByText('🏁 Jerusalem Central Bus Station').waitFor();

  await button('Date de depart').click();
  await button('Demain').click();
  await button('Heure de depart').click();
  await button('08:15').click();
  await page.reload();
  await button(/Me rappeler plus tard/).click();
  await button('General').first().click();
  await button('Mes apps').click();
  await button('Transport public').click();
  await button('Date de depart Demain').waitFor();
  await button('Heure de depart 08:15').waitFor();

  await button('🚀 On y va').first().click();
  await page.getByText('Trajet en cours').waitFor();
  await button('📍 Suivre ma position en direct').click();
  await page.getByText('Arret 6 sur 10').waitFor();
  await page.context().setGeolocation(towardsTheAirport);
  await page.getByText('Arret 8 sur 10').waitFor();

  // Each step back takes back one step.
  await page.goBack();
  await page.getByText('Trajet en cours').waitFor({ state: 'hidden' });
  await page.goBack();
  await page.getByText('🏁').waitFor({ state: 'hidden' });
  await page.goBack();
  await button('Utiliser ma position').waitFor();
  await page.goBack();
  await button('Utiliser ma position').waitFor({ state: 'hidden' });
});
