import type { Translate } from '@/i18n';

export const MOST_MEDIA = 24;

/** What goes into a new album, in the order of choosing. */
interface AlbumChoice {
  ids: readonly number[];
  coverId: number | null;
}

export const nothingChosen: AlbumChoice = { ids: [], coverId: null };

/** Without what has been deleted since it was chosen. */
export const stillThere = ({ ids, coverId }: AlbumChoice, media: readonly { id: number }[]): AlbumChoice => {
  const isThere = (id: number) => media.some((medium) => medium.id === id);
  return { ids: ids.filter(isThere), coverId: coverId !== null && isThere(coverId) ? coverId : null };
};

/** Chooses a medium or lets go of it; null when the album is full. */
export function toggleMedium({ ids, coverId }: AlbumChoice, id: number): AlbumChoice | null {
  if (ids.includes(id)) return { ids: ids.filter((one) => one !== id), coverId: coverId === id ? null : coverId };
  return ids.length < MOST_MEDIA ? { ids: [...ids, id], coverId } : null;
}

export const toggleCover = (choice: AlbumChoice, id: number): AlbumChoice => ({
  ...choice,
  coverId: choice.coverId === id ? null : id,
});

const swatches = {
  auto: '#9AA0A6',
  nuit: '#141414',
  doux: '#F6D9D0',
  dore: '#5C3A21',
  mono: '#F2F2F2',
  vif: '#FF5C8A',
} as const;

export type AmbianceKey = keyof typeof swatches;

/** The looks an album can have; "auto" leaves the choice to the service. */
export const ambiances = (t: Translate) =>
  (Object.keys(swatches) as AmbianceKey[]).map((key) => ({ key, swatch: swatches[key], label: t(`ambiances.${key}`) }));
