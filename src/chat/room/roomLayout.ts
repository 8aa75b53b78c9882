export interface RoomLayout {
  hasDating: boolean;
  hasStatus: boolean;
  hasBanners: boolean;
  hasImpressions: boolean;
  hasKnownMembers: boolean;
  hasSignals: boolean;
  /** Who writes here: everyone, or only the one whose room it is. */
  writers: 'everyone' | 'owner' | 'owner-and-clients';
}

const open: RoomLayout = {
  hasDating: true,
  hasStatus: true,
  hasBanners: true,
  hasImpressions: true,
  hasKnownMembers: true,
  hasSignals: true,
  writers: 'everyone',
};

const quiet: RoomLayout = {
  hasDating: false,
  hasStatus: false,
  hasBanners: false,
  hasImpressions: false,
  hasKnownMembers: false,
  hasSignals: false,
  writers: 'everyone',
};

const special: Record<string, RoomLayout> = {
  nutrition: { ...open, hasImpressions: false },
  personal: { ...quiet, hasStatus: true, hasBanners: true, writers: 'owner' },
  friend_group: quiet,
  business: { ...quiet, hasKnownMembers: true, writers: 'owner-and-clients' },
};

/** What stands around the messages, by the kind of room. */
export const roomLayout = (contextType: string | undefined): RoomLayout =>
  contextType !== undefined && Object.hasOwn(special, contextType) ? special[contextType]! : open;

interface Surroundings {
  /** The flight, the impressions, and the others as far as they fit. */
  strips: boolean;
  topBanner: boolean;
  cover: boolean;
  bottomBanner: boolean;
  dating: boolean;
}

/** What leaves the messages about half of a screen of that free height. */
export function surroundingsThatFit(freeHeight: number, hasCover: boolean): Surroundings {
  const cover = hasCover && freeHeight >= 800;
  return {
    strips: freeHeight >= 540,
    topBanner: freeHeight >= 740,
    cover,
    bottomBanner: freeHeight >= (cover ? 900 : 660),
    dating: freeHeight >= 1100,
  };
}
