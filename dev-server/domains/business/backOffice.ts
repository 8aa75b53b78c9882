/*
 * Serves the back-office pages and the foreign page without asking for a sign-in, because the
 * back-office page does its own session check in the browser.
 */
import { answered, type Call, type Service } from '../../service';
import { backOfficePage, foreignPage } from './backOffice.page';

const MODULES: Record<string, string> = { erp: 'ERP', cee: 'CEE', mpr: "MaPrimeRénov'", trading: 'Trading IA', attendance: 'Présences' };

/**
 * Writes the response itself and returns answered to tell the service so; no-store keeps browsers
 * from showing an old copy.
 */
function sendPage({ response }: Call, html: string): typeof answered {
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(html);
  return answered;
}

/** A small web back office, and a page of somebody else's. */
export function backOffice(service: Service): void {
  // Takes the host the browser used, so the page's script calls back to an address that this
  // browser can reach.
  const serviceUrl = ({ request }: Call) => `http://${request.headers.host}`;
  for (const path of ['/back-office', '/back-office/']) {
    service.route('GET', path, 'nobody', (call) => sendPage(call, backOfficePage('Back-office', serviceUrl(call))));
  }
  service.route('GET', '/back-office/mini-apps/:module', 'nobody', (call) =>
    sendPage(call, backOfficePage(MODULES[call.params.module!] ?? 'Module inconnu', serviceUrl(call))),
  );
  service.route('GET', '/elsewhere', 'nobody', (call) => sendPage(call, foreignPage));
}
