import { json, request } from './request';

export const assistantApi = {
  ask: (token: string, flightNumber: string, flightDate: string, question: string, roomId: number) =>
    request<{ answer: string }>(
      '/assistant/ask',
      json('POST', { flightNumber, flightDate, question, roomId }),
      token,
    ),
};
