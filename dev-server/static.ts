/*
 * Streams a file from a folder as the response, with its type chosen by extension and a fallback
 * to the index page.
 */
import { createReadStream, existsSync, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** One file of the exported app; any other path opens the app itself. */
export function serveStatic(folder: string, path: string, response: ServerResponse): void {
  // Normalising from the root drops leading "..": "../a.js" becomes "/a.js", below the folder.
  let file = join(folder, normalize(`/${path}`));
  if (!existsSync(file) || statSync(file).isDirectory()) file = join(folder, 'index.html');
  // HTML is checked again on each use; other files may be reused for an hour.
  response.writeHead(200, {
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    'Cache-Control': file.endsWith('.html') ? 'no-cache' : 'max-age=3600',
  });
  // The headers are already written, so a failed read can only cut the connection.
  createReadStream(file)
    .on('error', () => response.destroy())
    .pipe(response);
}
