import type { Service } from '../service';
import { accounts } from './accounts';
import { blocks } from './blocks';
import { business } from './business';
import { compatibility } from './compatibility';
import { groups } from './groups';
import { invites } from './invites';
import { media } from './media';
import { messages } from './messages';
import { operator } from './operator';
import { pages } from './pages';
import { places } from './places';
import { proAccounts } from './proAccounts';
import { roomDiscovery } from './roomDiscovery';
import { rooms } from './rooms';
import { tickets } from './tickets';
import { trading } from './trading';
import { vignettes } from './vignettes';

/** Each adds its routes, events and seed; the order is the order of the seeds. */
export const domains: ((service: Service) => void)[] = [
  accounts,
  proAccounts,
  business,
  rooms,
  trading,
  vignettes,
  groups,
  invites,
  messages,
  media,
  tickets,
  roomDiscovery,
  places,
  operator,
  pages,
  blocks,
  compatibility,
];
