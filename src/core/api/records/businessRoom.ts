/*
 * Declares business rooms as runtime records with types derived from them; a joined room reuses
 * the fields of `BusinessRoom` and adds the user who created it.
 */
import { id, list, type Of, orNull, otherId, record, text } from '../shapes';

export type BusinessRoom = Of<typeof BusinessRoom>;
export const BusinessRoom = record({
  id,
  /** The room's title. */
  flightNumber: text,
  flightDate: text,
  contextType: text,
});

export type BusinessRoomStatus = Of<typeof BusinessRoomStatus>;
export const BusinessRoomStatus = record({
  own: orNull(BusinessRoom),
  memberOf: list(record({ ...BusinessRoom.fields, creatorUserId: otherId })),
});
