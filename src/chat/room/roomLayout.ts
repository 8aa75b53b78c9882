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

/** From which free height on each of them leaves the messages most of the screen, beside those that need less. */
const needs = { strips: 520, bottomBanner: 600, cover: 700, rest: 1100 };

export type Surroundings = Record<keyof typeof needs, boolean>;

export const surroundingsThatFit = (freeHeight: number): Surroundings => ({
  strips: freeHeight >= needs.strips,
  bottomBanner: freeHeight >= needs.bottomBanner,
  cover: freeHeight >= needs.cover,
  rest: freeHeight >= needs.rest,
});
