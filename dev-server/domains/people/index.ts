import type { Domain } from '../../service';
import { blocks } from './blocks';
import { follow } from './follow';
import { friendGroups } from './friendGroups';
import { nearby } from './nearby';
import { privateChats } from './privateChats';
import { users } from './users';

export const peopleDomains: Domain[] = [blocks, nearby, privateChats, friendGroups, follow, users];
