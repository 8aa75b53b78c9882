import { json, request } from '@/core/api/request';
import { list, record } from '@/core/api/shapes';
import { type NewPhotoAlbum, PhotoAlbum } from './records';

export const photoAlbumsApi = {
  create: (token: string, album: NewPhotoAlbum) =>
    request('/photo-albums', json('POST', album), token, record({ album: PhotoAlbum })),
  listForRoom: (token: string, roomId: number) =>
    request(`/photo-albums/room/${roomId}`, {}, token, record({ albums: list(PhotoAlbum) })),
  get: (token: string, albumId: number) =>
    request(`/photo-albums/${albumId}`, {}, token, record({ album: PhotoAlbum })),
  remove: (token: string, albumId: number) => request(`/photo-albums/${albumId}`, { method: 'DELETE' }, token),
};
