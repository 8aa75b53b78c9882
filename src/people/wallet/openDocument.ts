import type { WalletDocument } from './records';
import { openLink } from '@/core/links/openLink';
import { isOwnApiUrl, resolveMediaUrl, withTokenForOwnApi } from '@/core/media/mediaUrl';
import { discardCopies, download, keptCopy } from '@/platform/files/downloads';
import { viewFile } from '@/platform/files/viewFile';

const PLACE = 'wallet';

const copyName = ({ id }: WalletDocument) => `document-${id}`;

export function discardCopy(document: WalletDocument): void {
  if (keptCopy(PLACE, copyName(document), document.mime_type)) discardCopies(PLACE);
}

/** A document never changes, so the copy that was shown last is there at once, also without a network. */
async function copyOf(document: WalletDocument, address: string, token: string) {
  const name = copyName(document);
  const kept = keptCopy(PLACE, name, document.mime_type);
  if (kept) return kept;
  return download(withTokenForOwnApi(address, token), { mimeType: document.mime_type, name, onlyCopyIn: PLACE });
}

/** Shows a document that is no picture in another app, which gets the file and never its address. */
export async function openDocument(document: WalletDocument, token: string): Promise<void> {
  const address = resolveMediaUrl(document.url);
  if (!address) return;
  if (isOwnApiUrl(address)) await viewFile(await copyOf(document, address, token));
  else if (!(await openLink(address))) throw new Error('Nothing opens this document');
}
