export interface RoomLayout {
  hasSignals: boolean;
  /** Who writes here: everyone, or only the one whose room it is. */
  writers: 'everyone' | 'owner' | 'owner-and-clients';
}

const open: RoomLayout = { hasSignals: true, writers: 'everyone' };

const special: Record<string, RoomLayout> = {
  personal: { hasSignals: false, writers: 'owner' },
  friend_group: { hasSignals: false, writers: 'everyone' },
  business: { hasSignals: false, writers: 'owner-and-clients' },
};

/** What stands around the messages, by the kind of room. */
export const roomLayout = (contextType: string | undefined): RoomLayout =>
  contextType !== undefined && Object.hasOwn(special, contextType) ? special[contextType]! : open;
