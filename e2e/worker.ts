import { resolve } from 'node:path';
import { runRoads } from './harness';

require(resolve(process.argv[2]!));
void runRoads().then(() => process.exit(0));
