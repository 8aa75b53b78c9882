import type { Settings } from '../settings.types';

export const settings: Settings = {
  apiOrigin: 'http://service.test',
  backOfficeOrigin: 'http://back-office.test',
  storeUrl: 'http://store.test/orvane',
  privacyUrl: 'http://service.test/confidentialite-app',
  accountDeletionUrl: 'http://service.test/suppression-compte',
  foodDatabaseOrigin: 'http://food.test',
  pushProjectId: 'test',
  company: {
    name: 'Orvane',
    legalForm: 'SAS, France',
    registrationNumber: '000 000 000',
    address: '1 rue du Test',
    email: 'contact@orvane.test',
  },
};

export let API_BASE_URL = settings.apiOrigin;

/** Points everything that talks to the service at a server of the test's own. */
export function talkTo(url: string): void {
  settings.apiOrigin = url;
  API_BASE_URL = url;
}
