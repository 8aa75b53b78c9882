/**
 * Types a business room and the split between the user's own room and those joined.
 */
export interface BusinessRoom {
  id: number;
  /** The room's title. */
  flightNumber: string;
  flightDate: string;
  contextType: string;
}

export interface BusinessRoomStatus {
  own: BusinessRoom | null;
  memberOf: (BusinessRoom & { creatorUserId: number })[];
}
