/*
 * Reports which video services are connected and makes meeting addresses that lead to a page
 * served here. Other code can open a meeting through openConference, under the same check as the
 * instant-meeting route.
 */
import type { ConferenceProviderStatus } from '../../../src/business/conferences/records';
import { choiceField, trimmedField } from '../../fields';
import { answered, Refusal, type Call, type Service } from '../../service';

const PROVIDERS: Record<string, ConferenceProviderStatus> = {
  zoom: { connected: true, email: 'contact@lumen.example' },
  teams: { connected: false },
  meet: { connected: true, email: 'atelier@lumen.example' },
};

/** The address of a new video meeting; refused where the company has no account. */
export function openConference({ request }: Call, provider: string, service: Service): string {
  // An unknown provider is refused like one that is not connected. The code names the service:
  // teams gives teams_not_connected.
  if (!PROVIDERS[provider]?.connected) throw new Refusal(402, 'Ce service n’est pas connecté', `${provider}_not_connected`);
  // Built on the host of the request, with a new id for each meeting.
  return `http://${request.headers.host}/visio/${service.world.nextId()}`;
}

/** Video services that a company has connected, and the page that stands for their meetings. */
export function conferences(service: Service): void {
  for (const [provider, status] of Object.entries(PROVIDERS)) {
    service.route('GET', `/oauth/${provider}/status`, 'admin', () => status);
  }
  service.route('POST', '/admin/mini-apps/agenda/instant-meeting', 'admin', (call) => {
    // Only checks the topic, which does not go into the address.
    trimmedField(call.body, 'topic', 200);
    return { join_url: openConference(call, choiceField(call.body, 'provider', Object.keys(PROVIDERS)), service) };
  });
  // The same page answers for any id, so no meeting has to be remembered.
  service.route('GET', '/visio/:id', 'nobody', ({ response }) => {
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
    response.end('<!doctype html><html lang="fr"><title>Visioconférence</title><h1>La réunion a commencé</h1></html>');
    return answered;
  });
}
