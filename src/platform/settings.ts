import { developmentApiOrigin, developmentBackOffice } from './developmentHost';
import type { Settings } from './settings.types';

// Each variable is written out in full because the bundler only fills in the ones it can read.
const given = {
  apiOrigin: process.env.EXPO_PUBLIC_API_ORIGIN,
  backOfficeOrigin: process.env.EXPO_PUBLIC_BACK_OFFICE_ORIGIN,
  storeUrl: process.env.EXPO_PUBLIC_STORE_URL,
  privacyUrl: process.env.EXPO_PUBLIC_PRIVACY_URL,
  accountDeletionUrl: process.env.EXPO_PUBLIC_ACCOUNT_DELETION_URL,
  foodDatabaseOrigin: process.env.EXPO_PUBLIC_FOOD_DATABASE_ORIGIN,
  pushProjectId: process.env.EXPO_PUBLIC_PUSH_PROJECT_ID,
  companyName: process.env.EXPO_PUBLIC_COMPANY_NAME,
  companyLegalForm: process.env.EXPO_PUBLIC_COMPANY_LEGAL_FORM,
  companyRegistrationNumber: process.env.EXPO_PUBLIC_COMPANY_REGISTRATION_NUMBER,
  companyAddress: process.env.EXPO_PUBLIC_COMPANY_ADDRESS,
  companyEmail: process.env.EXPO_PUBLIC_COMPANY_EMAIL,
};

const withoutTrailingSlash = (origin: string) => origin.replace(/\/+$/, '');

/** "page" means the address that the browser loaded the app from. */
const chooseOrigin = (origin: string): string =>
  origin === 'page' ? (globalThis.location?.origin ?? '') : withoutTrailingSlash(origin);

const apiOrigin = chooseOrigin(given.apiOrigin || developmentApiOrigin());
const publicFoodDatabase = 'https://world.openfoodfacts.org';

export const settings: Settings = {
  apiOrigin,
  backOfficeOrigin: withoutTrailingSlash(
    given.backOfficeOrigin || (given.apiOrigin ? `${apiOrigin}/back-office` : developmentBackOffice()),
  ),
  storeUrl: given.storeUrl || 'https://play.google.com/store/apps/details?id=com.orvane.app',
  privacyUrl: given.privacyUrl || `${apiOrigin}/confidentialite-app`,
  accountDeletionUrl: given.accountDeletionUrl || `${apiOrigin}/suppression-compte`,
  foodDatabaseOrigin: chooseOrigin(given.foodDatabaseOrigin || (given.apiOrigin ? publicFoodDatabase : apiOrigin)),
  pushProjectId: given.pushProjectId || '',
  company: {
    name: given.companyName || 'Orvane',
    legalForm: given.companyLegalForm || 'SAS, France',
    registrationNumber: given.companyRegistrationNumber || '000 000 000',
    address: given.companyAddress || '1 rue de la Gare, 75000 Paris, France',
    email: given.companyEmail || 'contact@orvane.example',
  },
};

export const API_BASE_URL = settings.apiOrigin;
