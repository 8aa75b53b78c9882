/*
 * Gathers the features around rooms into one list and passes on openRoom.
 */
import type { Domain } from '../../service';
import { albums } from './albums';
import { flightAssistant } from './flightAssistant';
import { groups } from './groups';
import { impressions } from './impressions';
import { invites } from './invites';
import { partyPhotos } from './partyPhotos';
import { places } from './places';
import { roomDiscovery } from './roomDiscovery';
import { rides } from './rides';
import { rooms } from './rooms';
import { tickets } from './tickets';
import { trading } from '../business/trading';
import { vignettes } from './vignettes';

export { openRoom } from './rooms';

/**
 * Some entries, such as invites, rides, impressions and partyPhotos, go through world.rooms as
 * soon as they are called, so the rooms must exist by then.
 */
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
  impressions,
  flightAssistant,
  partyPhotos,
  albums,
];
