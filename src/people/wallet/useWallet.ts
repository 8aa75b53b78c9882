import { useEffect, useState } from 'react';
import type { WalletDocument } from './records';
import { ticketsApi } from '@/core/api/ticketsApi';
import { walletApi } from './walletApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { loadWalletDocuments, saveWalletDocuments } from '@/core/preferences/devicePreferences';
import { clearPictureCache } from '@/platform/media/pictureCache';
import { discardCopy } from './openDocument';
import { isPicture } from './walletSections';

/** The user's documents; what the phone knows of them shows until the service answers, or when it can't. */
export function useWallet() {
  const { user } = useAuth();
  const userId = user?.id;
  const loaded = useLoaded(
    ['wallet'],
    async (token) => (await walletApi.list(token)).documents,
    { staysHeld: true },
  );
  const { data, change } = loaded;
  const rooms = useLoaded(['wallet-rooms'], async (token) => (await ticketsApi.list(token, false)).tickets);

  const [kept, setKept] = useState<{ userId: number; documents: WalletDocument[] } | null>(null);
  useEffect(() => {
    let isCurrent = true;
    if (userId === undefined) return;
    loadWalletDocuments<WalletDocument>(userId).then(
      (documents) => isCurrent && documents && setKept({ userId, documents }),
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [userId]);
  const documents = data ?? (kept?.userId === userId ? kept?.documents : undefined);
  useEffect(() => {
    if (documents && userId !== undefined) saveWalletDocuments(userId, documents).catch(() => {});
  }, [documents, userId]);

  async function remove(token: string, removed: WalletDocument): Promise<void> {
    const { id } = removed;
    await walletApi.remove(token, id);
    discardCopy(removed);
    if (isPicture(removed)) void clearPictureCache();
    const without = (documents: WalletDocument[]) => documents.filter((document) => document.id !== id);
    change(without);
    setKept((held) => held && { ...held, documents: without(held.documents) });
    // What the phone has kept may be older than what the service has stored.
    if (!data) await loaded.reload();
  }

  return {
    documents,
    loaded,
    rooms: rooms.data ?? [],
    remove,
  };
}
