import { useState } from 'react';
import { messagesFrom } from '@/chat/records';
import { messagesApi } from '@/core/api/messagesApi';
import { photoAlbumsApi } from '../albums/photoAlbumsApi';
import type { PhotoAlbum } from '../albums/records';
import type { ChatMessage } from '@/core/api/records/chat';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import type { SignedInRoutes } from '@/core/navigation/routes';
import { getPhotosVisibleInFeed, setPhotosVisibleInFeed } from '@/core/preferences/devicePreferences';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { nameOrId } from '../members/memberNames';

export function usePhotos({ roomId, roomType, otherUserId, otherDisplayName }: SignedInRoutes['Photos']) {
  const { user } = useAuth();
  const { t } = useTranslation();
  const photos = useLoaded(
    ['photos', roomType, roomId],
    async (token) => messagesFrom((await messagesApi.photos(token, roomId, roomType)).photos),
  );
  const { data: names } = useLoaded(
    roomType === 'dm' ? null : ['member-names', roomType, roomId],
    async (token) => {
      const { members } = await (roomType === 'group' ? roomGroupsApi : roomsApi).members(token, roomId);
      return new Map(members.map((member) => [member.id, nameOrId(member)]));
    },
    { onFocus: false },
  );

  function senderOf({ sender_id: id }: ChatMessage): string {
    if (roomType !== 'dm') return names?.get(id) ?? `#${id}`;
    return id === user?.id ? t('photos.you') : otherDisplayName || `#${otherUserId ?? id}`;
  }

  return { photos, senderOf };
}

/** Before the photos, which nobody should have to look for. */
const FEW_ALBUMS = 3;

export type Albums = ReturnType<typeof useAlbums>;

/** The albums made of a room's photos; null for a conversation that has none. */
export function useAlbums(roomId: number | null) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const [onlyMine, setOnlyMine] = useState(false);
  const [showsAll, setShowsAll] = useState(false);
  const { send } = useSend(t('photos.errorDeleteAlbum'), { several: true });
  const { data: albums = [], attempt } = useLoaded(
    roomId === null ? null : ['albums', roomId],
    async (access) => (await photoAlbumsApi.listForRoom(access, roomId!)).albums,
  );
  const isMine = ({ created_by }: PhotoAlbum) => created_by === user?.id;
  const wanted = onlyMine ? albums.filter(isMine) : albums;

  const remove = (albumId: number) =>
    send((token) =>
      attempt(
        (before) => before.filter(({ id }) => id !== albumId),
        () => photoAlbumsApi.remove(token, albumId),
      ),
    );

  /** Answers when the user has decided. */
  async function offerRemoval(albumId: number): Promise<void> {
    const isSure = await confirm({
      title: t('photos.deleteAlbumConfirmTitle'),
      message: t('photos.deleteAlbumConfirmBody'),
      yes: t('common.delete'),
      isDestructive: true,
    });
    if (isSure) remove(albumId);
  }

  return {
    isEmpty: albums.length === 0,
    shown: showsAll ? wanted : wanted.slice(0, FEW_ALBUMS),
    hasMore: wanted.length > FEW_ALBUMS,
    onlyMine,
    setOnlyMine,
    showsAll,
    setShowsAll,
    isMine,
    offerRemoval,
  };
}

/** Whether this phone shows the room's photos among its messages too. */
export function usePhotosInFeed(roomId: number): [boolean, (isOn: boolean) => void] {
  const [isOn, setIsOn] = useFromPhone(true, () => getPhotosVisibleInFeed(roomId), roomId);
  return [
    isOn,
    (next) => {
      setIsOn(next);
      void setPhotosVisibleInFeed(roomId, next);
    },
  ];
}
