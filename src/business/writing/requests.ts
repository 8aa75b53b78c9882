import { json, request } from '@/core/api/request';
import { list, maybe, optional, partial, record } from '@/core/api/shapes';
import { AiBrandVoice, type CopyBrief, CopyGeneration } from './records';

const COPYWRITER = '/admin/mini-apps/copywriter';

const BRAND_VOICE = '/admin/ai-settings/brand-voice';

export const writing = {
  generateCopy: (token: string, brief: CopyBrief) =>
    request(`${COPYWRITER}/generate`, json('POST', brief), token, record({ generation: CopyGeneration })),
  getCopywriterHistory: (token: string) =>
    request(`${COPYWRITER}/history`, {}, token, record({ generations: optional(list(CopyGeneration)) })),
  getAiBrandVoice: (token: string) =>
    request(BRAND_VOICE, {}, token, record({ settings: maybe(partial(AiBrandVoice)) })),
  saveAiBrandVoice: (token: string, settings: AiBrandVoice) => request(BRAND_VOICE, json('PUT', settings), token),
};
