/** What the build fixes: the addresses and names that differ between a trial and a release. */
export interface Settings {
  /** REST, realtime and media: scheme and host, no trailing slash. */
  apiOrigin: string;
  backOfficeOrigin: string;
  storeUrl: string;
  privacyUrl: string;
  accountDeletionUrl: string;
  foodDatabaseOrigin: string;
  pushProjectId: string;
  /** The publisher, as its legal texts name it; `legalForm` also tells the country. */
  company: { name: string; legalForm: string; registrationNumber: string; address: string; email: string };
}
