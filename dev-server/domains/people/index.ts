import type { Domain } from '../../service';
import { blocks } from './blocks';
import { nearby } from './nearby';
import { privateChats } from './privateChats';

export const peopleDomains: Domain[] = [blocks, nearby, privateChats];
