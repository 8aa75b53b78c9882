import type { Domain } from '../../service';
import { groups } from './groups';
import { invites } from './invites';
import { places } from './places';
import { roomDiscovery } from './roomDiscovery';
import { rides } from './rides';
import { rooms } from './rooms';
import { tickets } from './tickets';
import { trading } from './trading';
import { vignettes } from './vignettes';

export { openRoom } from './rooms';

export const roomDomains: Domain[] = [
  rooms,
  trading,
  vignettes,
  groups,
  invites,
  tickets,
  roomDiscovery,
  rides,
  places,
];
