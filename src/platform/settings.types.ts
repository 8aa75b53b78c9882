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
  company: { name: string; address: string; email: string };
}
