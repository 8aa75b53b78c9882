export type ConferenceProvider = 'zoom' | 'teams' | 'meet';

export interface ConferenceProviderStatus {
  connected: boolean;
  email?: string;
}
