/*
 * Gathers the domains for personal records, such as drinks, supplements and diet plans, into one
 * array, so that they can be handed to the service together.
 */
import type { Domain } from '../../service';
import { bloodAnalyses } from './bloodAnalyses';
import { bodyPhotos } from './bodyPhotos';
import { compass } from './compass';
import { deficiencies } from './deficiencies';
import { dietPlans } from './dietPlans';
import { drinks } from './drinks';
import { foods } from './foodTable';
import { supplements } from './supplements';
import { voiceMemoir } from './voiceMemoir';

export const recordDomains: Domain[] = [
  voiceMemoir,
  bloodAnalyses,
  deficiencies,
  supplements,
  drinks,
  bodyPhotos,
  foods,
  compass,
  dietPlans,
];
