/*
 * Creates, lists, reads and removes photo albums; the answer types are compile-time only.
 */
import type { NewPhotoAlbum, PhotoAlbum } from './records/albums';
import { json, request } from './request';

export const photoAlbumsApi = {
  create: (token: string, album: NewPhotoAlbum) =>
    request<{ album: PhotoAlbum }>('/photo-albums', json('POST', album), token),
  listForRoom: (token: string, roomId: number) =>
    request<{ albums: PhotoAlbum[] }>(`/photo-albums/room/${roomId}`, {}, token),
  // The one call whose answer can carry the media items; albums from the list lack them.
  get: (token: string, albumId: number) => request<{ album: PhotoAlbum }>(`/photo-albums/${albumId}`, {}, token),
  remove: (token: string, albumId: number) => request(`/photo-albums/${albumId}`, { method: 'DELETE' }, token),
};
