import type { Domain } from '../service';
import { accountDomains } from './accounts';
import { businessDomains } from './business';
import { chatDomains } from './chat';
import { generalDomains } from './general';
import { miniAppDomains } from './miniapps';
import { notificationDomains } from './notifications';
import { nutritionDomains } from './nutrition';
import { peopleDomains } from './people';
import { roomDomains } from './rooms';

/** Room after room; the order is the order of the seeds: people, then where they meet, then what they say. */
export const domains: Domain[] = [
  ...accountDomains,
  ...roomDomains,
  ...chatDomains,
  ...generalDomains,
  ...peopleDomains,
  ...notificationDomains,
  ...businessDomains,
  ...miniAppDomains,
  ...nutritionDomains,
];
