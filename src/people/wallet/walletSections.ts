import type { WalletDocument } from './records';

export interface WalletSection {
  /** Null for what is kept for good. */
  roomId: number | null;
  contextType: string | null;
  roomTitle: string | null;
  documents: WalletDocument[];
}

export const isPicture = ({ mime_type }: WalletDocument) => mime_type.startsWith('image/');

/** What is kept for good, then the papers of each room in the order in which the rooms come up. */
export function walletSections(documents: readonly WalletDocument[]): WalletSection[] {
  const permanent = documents.filter(({ scope }) => scope === 'permanent');
  const rooms = new Map<number, WalletSection>();
  for (const document of documents) {
    const { scope, room_id: roomId, room_context_type: contextType, room_ref: roomTitle } = document;
    if (scope !== 'room' || roomId === null) continue;
    const section = rooms.get(roomId) ?? { roomId, contextType, roomTitle, documents: [] };
    section.documents.push(document);
    rooms.set(roomId, section);
  }
  const kept = { roomId: null, contextType: null, roomTitle: null, documents: permanent };
  return permanent.length > 0 ? [kept, ...rooms.values()] : [...rooms.values()];
}
