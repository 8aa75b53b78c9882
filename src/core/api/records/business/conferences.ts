/*
 * Names the meeting providers and declares the connection state of one, whose email may be
 * missing.
 */
import { flag, optional, record, text, type Of } from '../../shapes';

export type ConferenceProvider = 'zoom' | 'teams' | 'meet';

export type ConferenceProviderStatus = Of<typeof ConferenceProviderStatus>;
export const ConferenceProviderStatus = record({
  connected: flag,
  email: optional(text),
});
