import { json, request } from '@/core/api/request';
import { ZindoCommandResult, ZindoSendAnswer } from './records';

/** The assistant that takes spoken and typed commands. */
export const zindoApi = {
  command: (token: string, command: { audioUrl: string } | { transcript: string }) =>
    request('/zindo/command', json('POST', command), token, ZindoCommandResult),
  confirm: (token: string, intent: object) =>
    request('/zindo/command/confirm', json('POST', intent), token, ZindoCommandResult),
  send: (token: string, contactUserId: number, messageText: string) =>
    request('/zindo/send', json('POST', { contactUserId, messageText }), token, ZindoSendAnswer),
};
