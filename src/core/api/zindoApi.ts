import type { ZindoCommandResult, ZindoSendAnswer } from './records/miniapps';
import { json, request } from './request';

/** The assistant that takes spoken and typed commands. */
export const zindoApi = {
  command: (token: string, command: { audioUrl: string } | { transcript: string }) =>
    request<ZindoCommandResult>('/zindo/command', json('POST', command), token),
  confirm: (token: string, intent: object) =>
    request<ZindoCommandResult>('/zindo/command/confirm', json('POST', intent), token),
  send: (token: string, contactUserId: number, messageText: string) =>
    request<ZindoSendAnswer>('/zindo/send', json('POST', { contactUserId, messageText }), token),
};
