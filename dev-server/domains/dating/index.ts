import type { Domain } from '../../service';
import { compatibility } from './compatibility';
import { meetings } from './meetings';

export { matchesOf, newMatch } from './meetings';

export const datingDomains: Domain[] = [compatibility, meetings];
