/*
 * Gathers the people domains into one array, so that they can be handed to the service together.
 */
import type { Domain } from '../../service';
import { blocks } from './blocks';
import { calls } from './calls/calls';
import { callTranslation } from './calls/callTranslation';
import { meetings } from './dating/meetings';
import { datingProfiles } from './dating/profiles';
import { follow } from './follow';
import { friendGroups } from './friendGroups';
import { nearby } from './nearby';
import { privateChats } from './privateChats';
import { users } from './users';
import { wallet } from './wallet/wallet';

/**
 * If set up in this order, privateChats has opened its seeded chats before friendGroups asks who
 * already knows whom.
 */
export const peopleDomains: Domain[] = [
  blocks,
  nearby,
  privateChats,
  friendGroups,
  follow,
  users,
  datingProfiles,
  meetings,
  calls,
  callTranslation,
  wallet,
];
