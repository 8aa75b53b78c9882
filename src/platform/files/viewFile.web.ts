import type { PickedFile } from './formFile.types';

/** In a tab of its own. */
export async function viewFile({ uri }: PickedFile): Promise<void> {
  const link = document.createElement('a');
  link.href = uri;
  link.target = '_blank';
  link.click();
}
