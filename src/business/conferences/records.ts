import { flag, type Of, optional, record, text } from '@/core/api/shapes';

export type ConferenceProvider = 'zoom' | 'teams' | 'meet';

export type ConferenceProviderStatus = Of<typeof ConferenceProviderStatus>;
export const ConferenceProviderStatus = record({
  connected: flag,
  email: optional(text),
});
