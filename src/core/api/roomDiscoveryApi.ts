/*
 * Finds and joins rooms near a place, settles join requests, and exchanges impressions and ride
 * offers. Each method builds a path and hands it with the token to request, which sets the timeout
 * and throws ApiError on failure. Reads pass a shape, so a list that comes as null is returned as
 * []; of the writes only joinPublic passes one, and the others resolve to unchecked data.
 */
import { percentEncoded } from './query';
import { NearbyRoom, type NewRideOffer, RideOffer, RoomImpression, RoomJoinRequest } from './records/discovery';
import { json, request } from './request';
import { list, otherId, record, text, type Of } from './shapes';

type JoinedPublicRoom = Of<typeof JoinedPublicRoom>;
/**
 * An empty answer to the POST reads as three empty texts without a roomId, since otherId is left
 * as it comes and nothing stands in for it.
 */
const JoinedPublicRoom = record({
  roomId: otherId,
  flightNumber: text,
  flightDate: text,
  contextType: text,
});

export const roomDiscoveryApi = {
  // An empty futureDate counts as absent: '' becomes undefined before the query is encoded, while
  // a lat or lng of 0 is passed on.
  nearby: (token: string, lat: number, lng: number, radiusKm: number, futureDate?: string) =>
    request(
      `/room-discovery/nearby?${percentEncoded({ lat, lng, radiusKm, futureDate: futureDate || undefined })}`,
      {},
      token,
      record({ rooms: list(NearbyRoom) }),
    ),
  joinPublic: (token: string, roomId: number) =>
    request(`/room-discovery/${roomId}/join-public`, { method: 'POST' }, token, JoinedPublicRoom),
  joinRequest: (token: string, roomId: number) =>
    request(`/room-discovery/${roomId}/join-request`, { method: 'POST' }, token),
  pendingJoinRequests: (token: string) =>
    request('/room-discovery/join-requests/pending', {}, token, record({ requests: list(RoomJoinRequest) })),
  approveJoinRequest: (token: string, requestId: number) =>
    request(`/room-discovery/join-requests/${requestId}/approve`, { method: 'POST' }, token),
  declineJoinRequest: (token: string, requestId: number) =>
    request(`/room-discovery/join-requests/${requestId}/decline`, { method: 'POST' }, token),
  setDiscoveryEnabled: (token: string, roomId: number, enabled: boolean) =>
    request(`/room-discovery/${roomId}/discovery`, json('PATCH', { enabled }), token),
  // When rows came but none can be read, the call throws ApiError with status 0 instead of
  // returning an empty list.
  impressions: (token: string, roomId: number) =>
    request(`/room-discovery/${roomId}/impressions`, {}, token, record({ impressions: list(RoomImpression) })),
  postImpression: (token: string, roomId: number, category: string, lat: number, lng: number) =>
    request(`/room-discovery/${roomId}/impressions`, json('POST', { category, lat, lng }), token),
  rideOffers: (token: string, roomId: number) =>
    request(`/room-discovery/${roomId}/ride-offers`, {}, token, record({ rideOffers: list(RideOffer) })),
  createRideOffer: (token: string, roomId: number, offer: NewRideOffer) =>
    request(`/room-discovery/${roomId}/ride-offers`, json('POST', offer), token),
  rideInterest: (token: string, offerId: number) =>
    request(`/room-discovery/ride-offers/${offerId}/interest`, { method: 'POST' }, token),
};
