import type { RunningService } from '../dev-server';
import type { Person, PersonOptions, Scene } from './harness';

type Place = NonNullable<PersonOptions['screen']>;

/** The phone of the seeded company's owner, with the business area open on the given screen. */
export const openCompany = async (scene: Scene, screen: Place, options?: PersonOptions): Promise<Person> =>
  scene.person(await companyOwner(scene.service, screen, options));

export async function companyOwner(
  service: RunningService,
  screen: Place,
  options: PersonOptions = {},
): Promise<PersonOptions> {
  const send = async (method: string, path: string, body: object, token?: string) => {
    const answer = await fetch(service.url + path, {
      method,
      headers: { 'Content-Type': 'application/json', ...(token ? { Authorization: `Bearer ${token}` } : {}) },
      body: JSON.stringify(body),
    });
    return (await answer.json()) as Record<string, any>;
  };
  const login = { email: 'contact@lumen.example', password: 'orvane-pro' };
  const { user, passengerToken: token, adminToken, admin } = await send('POST', '/admin/auth/reconnect-mobile', login);
  const language = options.language ?? 'fr';
  if (language !== 'fr') await send('PATCH', '/auth/me', { preferredLanguage: language }, token);
  return {
    ...options,
    session: { token, user: { ...user, preferred_language: language } },
    storage: {
      // The device lock opens the business area by itself.
      'device-lock': 'accept',
      orvane_biometric_skipped: 'true',
      orvane_saved_accounts: JSON.stringify([{ id: user.id, token, user, accountKind: 'pro', adminToken, admin }]),
      ...options.storage,
    },
    screen,
  };
}
