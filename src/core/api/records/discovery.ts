export interface NearbyRoom {
  /** @needed */
  roomId: number;
  contextType?: string | null;
  locationLabel?: string | null;
  isPublic: boolean;
  distanceKm: number;
}

export interface NearbyPerson {
  id: number;
  displayName: string | null;
  avatarUrl: string | null;
  distanceKm: number;
}

export interface RoomJoinRequest {
  id: number;
  requester_id: number;
  requester_name: string | null;
  requester_avatar_url: string | null;
  room_context_type: string | null;
  room_location_label: string | null;
  approvals_count?: number;
  approved_by_me: boolean;
}

/** What a member reports about the place of a room. */
export interface RoomImpression {
  category: string;
  user_id: number;
  created_at: string;
}

export interface RideOffer {
  id: number;
  /** "request" for a member who looks for seats; anything else offers them. */
  offer_type: string;
  driver_name: string;
  seats_available: number;
  meeting_point_label: string;
  suggested_contribution?: string | null;
  i_am_interested: boolean;
}

export interface NewRideOffer {
  seatsAvailable: number;
  meetingPointLabel: string;
  suggestedContribution?: string;
  offerType: 'offer' | 'request';
}
