import type { Download } from './downloads.types';
import { plainFileName } from './fileName';

export const download: Download = async (url, { mimeType, name, headers }) => {
  const response = await fetch(url, { headers });
  if (!response.ok) throw new Error(`The download was answered with ${response.status}`);
  const content = await response.blob();
  const type = content.type.split(';', 1)[0] || mimeType;
  return { uri: URL.createObjectURL(content), name: plainFileName(name ?? url, type), mimeType: type };
};
