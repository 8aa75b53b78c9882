/*
 * Sends a contact message to the platform, with no token.
 */
import type { PlatformContactMessage } from './records/people';
import { json, request } from './request';

export const platformApi = {
  contact: (message: PlatformContactMessage) => request('/public/platform/contact', json('POST', message)),
};
