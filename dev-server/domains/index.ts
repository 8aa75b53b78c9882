import type { Domain } from '../service';
import { accountDomains } from './accounts';
import { businessDomains } from './business';
import { callDomains } from './calls';
import { chatDomains } from './chat';
import { coachingDomains } from './coaching';
import { datingDomains } from './dating';
import { generalDomains } from './general';
import { miniAppDomains } from './miniapps';
import { notificationDomains } from './notifications';
import { peopleDomains } from './people';
import { recordDomains } from './records';
import { roomDomains } from './rooms';
import { trackingDomains } from './tracking';
import { walletDomains } from './wallet';

/** Room after room; the order is the order of the seeds: people, then where they meet, then what they say. */
export const domains: Domain[] = [
  ...accountDomains,
  ...roomDomains,
  ...chatDomains,
  ...generalDomains,
  ...peopleDomains,
  ...datingDomains,
  ...callDomains,
  ...notificationDomains,
  ...walletDomains,
  ...businessDomains,
  ...miniAppDomains,
  ...trackingDomains,
  ...recordDomains,
  ...coachingDomains,
];
