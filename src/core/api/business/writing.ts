/*
 * Sends a brief to the copywriter and reads its past generations, and loads and saves the brand
 * voice at a separate settings path.
 */
import type { AiBrandVoice, CopyBrief, CopyGeneration } from '../records/business/writing';
import { json, request } from '../request';

const COPYWRITER = '/admin/mini-apps/copywriter';
const BRAND_VOICE = '/admin/ai-settings/brand-voice';

export const writing = {
  generateCopy: (token: string, brief: CopyBrief) =>
    request<{ generation: CopyGeneration }>(`${COPYWRITER}/generate`, json('POST', brief), token),
  getCopywriterHistory: (token: string) =>
    request<{ generations?: CopyGeneration[] }>(`${COPYWRITER}/history`, {}, token),
  // The settings may be absent, null or partial, while saving takes a whole `AiBrandVoice`, so
  // gaps have to be filled in between.
  getAiBrandVoice: (token: string) => request<{ settings?: Partial<AiBrandVoice> | null }>(BRAND_VOICE, {}, token),
  saveAiBrandVoice: (token: string, settings: AiBrandVoice) => request(BRAND_VOICE, json('PUT', settings), token),
};
