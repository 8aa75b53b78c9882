import { useNavigation } from '@react-navigation/native';
import { messagesFrom } from '@/chat/records';
import { messagesApi } from '@/core/api/messagesApi';
import { photoAlbumsApi } from './photoAlbumsApi';
import { useAuth } from '@/core/auth/useAuth';
import { eventTypes, type EventTypeKey } from '@/core/format/eventTypes';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { uploadApi } from '@/core/media/uploads';
import type { ScreenProps, SignedInRoutes } from '@/core/navigation/routes';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import { discardFile } from '@/platform/files/localFile';
import { MOST_MEDIA, nothingChosen, stillThere, toggleCover, toggleMedium, type AmbianceKey } from './albumChoice';

/** As long as the app itself waits for an album. */
const MAKING_MS = 90_000;

const firstWishes = {
  theme: 'wedding' as EventTypeKey,
  ambiance: 'auto' as AmbianceKey,
  intro: '',
  style: '',
  photoBorder: true,
  isPublic: true,
  shareInRoom: true,
};

/** The media and wishes of a new album, until the service has made it. */
export function useNewAlbum({ roomId, flightNumber: title }: SignedInRoutes['CreateAlbum']) {
  const { user } = useAuth();
  const { t, language } = useTranslation();
  const navigation = useNavigation<ScreenProps<'CreateAlbum'>['navigation']>();
  const media = useLoaded(
    ['album-media', roomId],
    async (access) => messagesFrom((await messagesApi.photos(access, roomId, 'flight', ['image', 'video'])).photos),
  );
  // Choosing the music opens a picker, in which the system may end the app.
  const place = `media for an album of room ${roomId}`;
  const [chosen, setChoice] = useKept(place, nothingChosen);
  const choice = media.data ? stillThere(chosen, media.data) : chosen;
  const [wishes, setWishes] = useKept(`album of room ${roomId}`, firstWishes);
  const musicPlace = `music for an album of room ${roomId}`;
  const [music, setMusic] = useKept<{ url: string; name: string | null } | null>(musicPlace, null);
  const [isUploading, follow] = useUnderWay(musicPlace);
  const upload = useSend(() => t('createAlbum.errorUploadMusic'));
  const generation = useSend(t('createAlbum.errorGenerate'));

  function toggle(id: number): void {
    const next = toggleMedium(choice, id);
    if (next) return setChoice(next);
    void showDialog({ title: t('createAlbum.tooManyTitle'), message: t('createAlbum.tooManyBody', { max: MOST_MEDIA }) });
  }

  const pickMusic = () =>
    upload.send(async (token) => {
      const picked = await pickDocument(['audio/*']);
      if (!picked) return;
      const { uri, name, mimeType } = picked;
      const file = { uri, name: name ?? `music-${Date.now()}.mp3`, mimeType: mimeType ?? 'audio/mpeg' };
      try {
        const { url } = await follow(uploadApi.audio(token, file));
        setMusic({ url, name });
      } finally {
        discardFile(uri);
      }
    });

  function generate(): void {
    if (choice.ids.length === 0) {
      return void showDialog({ title: t('createAlbum.noPhotosTitle'), message: t('createAlbum.noPhotosBody') });
    }
    const { theme, ambiance, intro, style, photoBorder, isPublic, shareInRoom } = wishes;
    generation.send(
      async (token) => {
        const { album } = await photoAlbumsApi.create(token, {
          roomId,
          themeKey: theme,
          themeLabel: eventTypes(t).find(({ key }) => key === theme)?.label ?? theme,
          introText: intro.trim() || undefined,
          musicUrl: music?.url,
          messageIds: [...choice.ids],
          lang: language,
          shareInRoom,
          coverMessageId: choice.coverId ?? undefined,
          styleHint: style.trim() || undefined,
          isPublic,
          ambiance: ambiance === 'auto' ? undefined : ambiance,
          photoBorder,
        });
        return album;
      },
      ({ id: albumId }) => {
        // What was chosen since belongs to the next one.
        setWishes((now) => (now === wishes ? firstWishes : now));
        setChoice((now) => (now === chosen ? nothingChosen : now));
        setMusic((now) => (now === music ? null : now));
        const open = () => {
          navigation.replace('Photos', { roomId, roomType: 'flight', title });
          navigation.navigate('AlbumViewer', { albumId, title });
        };
        if (navigation.isFocused()) return open();
        // Whoever looks at something else finds it on coming back here, or else in the gallery.
        const stop = navigation.addListener('focus', () => {
          stop();
          open();
        });
      },
      {
        // Making it takes so long that the line, or the app, may end meanwhile.
        attempt: {
          place,
          worksForMs: MAKING_MS,
          of: [choice, wishes, music?.url],
          async find(token) {
            const { albums } = await photoAlbumsApi.listForRoom(token, roomId);
            return albums.filter(({ created_by, theme_key }) => created_by === user?.id && theme_key === theme);
          },
        },
      },
    );
  }

  return {
    media,
    choice,
    toggle,
    star: (id: number) => setChoice(toggleCover(choice, id)),
    wishes,
    wish: (change: Partial<typeof firstWishes>) => setWishes((before) => ({ ...before, ...change })),
    music,
    pickMusic,
    isUploading: isUploading || upload.busy,
    generate,
    isGenerating: generation.busy,
  };
}

export type NewAlbum = ReturnType<typeof useNewAlbum>;
