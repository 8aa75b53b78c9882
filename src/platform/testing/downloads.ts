import type { Download } from '../files/downloads.types';
import { plainFileName } from '../files/fileName';

/** Fetches as the app does and keeps the content in a data address. */
export const download: Download = async (url, { mimeType, name, headers }) => {
  const response = await fetch(url, { headers });
  if (!response.ok) throw new Error(`The download was answered with ${response.status}`);
  const content = Buffer.from(await response.arrayBuffer()).toString('base64');
  return { uri: `data:${mimeType};base64,${content}`, name: plainFileName(name ?? url, mimeType), mimeType };
};
