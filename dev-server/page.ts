import type { ServerResponse } from 'node:http';
import { answered } from './call';

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
export const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => signs[sign]!);

/** What a handler answers that leads a browser to a page. */
export function showPage(response: ServerResponse, page: string): typeof answered {
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
  response.end(page);
  return answered;
}
