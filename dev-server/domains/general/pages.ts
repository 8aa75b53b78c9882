/*
 * Serves a few fixed French pages as HTML, without a signed-in user. Each entry of `texts` becomes
 * a route of its own, so adding a path there is enough to publish a page.
 */
import { answered, type Service } from '../../service';

const texts: Record<string, [title: string, text: string]> = {
  '/confidentialite-app': [
    'Politique de confidentialité',
    'Ce service d’essai garde tout en mémoire : rien n’en reste quand il s’arrête.',
  ],
  '/suppression-compte': [
    'Supprimer mon compte',
    'Dans l’application, ouvre ton profil et choisis « Supprimer mon compte ». Sans l’application, écris-nous.',
  ],
};

/** The pages that the app opens in a browser. */
export function pages(service: Service): void {
  for (const [path, [title, text]] of Object.entries(texts)) {
    // The handler writes the response itself, so it returns `answered` rather than a body.
    service.route('GET', path, 'nobody', ({ response }) => {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
      response.end(`<!doctype html><html lang="fr"><title>${title}</title><h1>${title}</h1><p>${text}</p></html>`);
      return answered;
    });
  }
}
