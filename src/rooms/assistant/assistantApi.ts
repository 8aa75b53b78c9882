import { json, request } from '@/core/api/request';
import { record, text } from '@/core/api/shapes';

export const assistantApi = {
  ask: (token: string, flightNumber: string, flightDate: string, question: string, roomId: number) =>
    request(
      '/assistant/ask',
      json('POST', { flightNumber, flightDate, question, roomId }),
      token,
      record({ answer: text }),
    ),
};
