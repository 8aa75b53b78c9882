import type { PickedFile } from './formFile.types';

/** For the browser's own platform files only: a local file becomes a download under its name. */
export function saveAsDownload({ uri, name }: PickedFile): void {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
}
