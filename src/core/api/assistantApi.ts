/*
 * Posts a question about one flight and room to the assistant, and declares that the reply carries
 * a text under `answer`.
 */
import { json, request } from './request';
import { record, text } from './shapes';

export const assistantApi = {
  ask: (token: string, flightNumber: string, flightDate: string, question: string, roomId: number) =>
    request(
      '/assistant/ask',
      json('POST', { flightNumber, flightDate, question, roomId }),
      token,
      record({ answer: text }),
    ),
};
