import { percentEncoded } from './query';
import type { NearbyRoom, NewRideOffer, RideOffer, RoomImpression, RoomJoinRequest } from './records/discovery';
import { json, request } from './request';

interface JoinedPublicRoom {
  roomId: number;
  flightNumber: string;
  flightDate: string;
  contextType: string;
}

export const roomDiscoveryApi = {
  nearby: (token: string, lat: number, lng: number, radiusKm: number, futureDate?: string) =>
    request<{ rooms: NearbyRoom[] }>(
      `/room-discovery/nearby?${percentEncoded({ lat, lng, radiusKm, futureDate: futureDate || undefined })}`,
      {},
      token,
    ),
  joinPublic: (token: string, roomId: number) =>
    request<JoinedPublicRoom>(`/room-discovery/${roomId}/join-public`, { method: 'POST' }, token),
  joinRequest: (token: string, roomId: number) =>
    request(`/room-discovery/${roomId}/join-request`, { method: 'POST' }, token),
  pendingJoinRequests: (token: string) =>
    request<{ requests: RoomJoinRequest[] }>('/room-discovery/join-requests/pending', {}, token),
  approveJoinRequest: (token: string, requestId: number) =>
    request(`/room-discovery/join-requests/${requestId}/approve`, { method: 'POST' }, token),
  declineJoinRequest: (token: string, requestId: number) =>
    request(`/room-discovery/join-requests/${requestId}/decline`, { method: 'POST' }, token),
  setDiscoveryEnabled: (token: string, roomId: number, enabled: boolean) =>
    request(`/room-discovery/${roomId}/discovery`, json('PATCH', { enabled }), token),
  impressions: (token: string, roomId: number) =>
    request<{ impressions: RoomImpression[] }>(`/room-discovery/${roomId}/impressions`, {}, token),
  postImpression: (token: string, roomId: number, category: string, lat: number, lng: number) =>
    request(`/room-discovery/${roomId}/impressions`, json('POST', { category, lat, lng }), token),
  rideOffers: (token: string, roomId: number) =>
    request<{ rideOffers: RideOffer[] }>(`/room-discovery/${roomId}/ride-offers`, {}, token),
  createRideOffer: (token: string, roomId: number, offer: NewRideOffer) =>
    request(`/room-discovery/${roomId}/ride-offers`, json('POST', offer), token),
  rideInterest: (token: string, offerId: number) =>
    request(`/room-discovery/ride-offers/${offerId}/interest`, { method: 'POST' }, token),
};
