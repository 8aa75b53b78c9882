/*
 * Lists the dating domains, profiles before meetings, and passes on two helpers from meetings.
 */
import type { Domain } from '../../service';
import { meetings } from './meetings';
import { datingProfiles } from './profiles';

export { matchesOf, newMatch } from './meetings';

export const datingDomains: Domain[] = [datingProfiles, meetings];
