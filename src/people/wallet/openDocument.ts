import type { WalletDocument } from '@/core/api/records/people';
import { openLink } from '@/core/links/openLink';
import { isOwnApiUrl, resolveMediaUrl, withTokenForOwnApi } from '@/core/media/mediaUrl';
import { download } from '@/platform/files/downloads';
import type { PickedFile } from '@/platform/files/formFile.types';
import { discardFile } from '@/platform/files/localFile';
import { viewFile } from '@/platform/files/viewFile';

/** The one copy that left the service, for the app that shows it. */
let copy: { documentId: number; file: PickedFile } | null = null;

/** Deletes the copy of this document, or whichever there is. */
export function discardCopy(documentId?: number): void {
  if (!copy || (documentId !== undefined && copy.documentId !== documentId)) return;
  discardFile(copy.file.uri);
  copy = null;
}

async function fetchCopy({ id, mime_type }: WalletDocument, address: string, token: string): Promise<PickedFile> {
  try {
    const file = await download(withTokenForOwnApi(address, token), {
      mimeType: mime_type,
      name: `document-${id}`,
      onlyCopyIn: 'wallet',
    });
    if (copy?.file.uri !== file.uri) discardCopy();
    copy = { documentId: id, file };
    return file;
  } catch (failure) {
    // At the counter there may be no network any more.
    if (copy?.documentId === id) return copy.file;
    throw failure;
  }
}

/** Shows a document that is no picture in another app, which gets the file and never its address. */
export async function openDocument(document: WalletDocument, token: string): Promise<void> {
  const address = resolveMediaUrl(document.url);
  if (!address) return;
  if (isOwnApiUrl(address)) await viewFile(await fetchCopy(document, address, token));
  else if (!(await openLink(address))) throw new Error('Nothing opens this document');
}
