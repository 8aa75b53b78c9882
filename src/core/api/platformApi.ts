import { ownExchange } from './ownExchange';
import type { PlatformContactMessage } from './records/people';

export const platformApi = {
  contact: (message: PlatformContactMessage) =>
    ownExchange(
      '/public/platform/contact',
      { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(message) },
      { refusal: 'plain' },
    ),
};
