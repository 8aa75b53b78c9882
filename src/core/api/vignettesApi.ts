import { CustomVignette, VignetteCatalogEntry, VignetteCategory } from './records/rooms';
import { json, request } from './request';
import { list, record } from './shapes';

/** The signal categories of a room. */
export const vignettesApi = {
  list: (token: string, roomId: number) =>
    request(`/vignettes?roomId=${roomId}`, {}, token, record({ vignettes: list(VignetteCategory) })),
  manage: (token: string, roomId: number) =>
    request(
      `/vignettes/manage?roomId=${roomId}`,
      {},
      token,
      record({ catalog: list(VignetteCatalogEntry), custom: list(CustomVignette) }),
    ),
  create: (token: string, category: Omit<CustomVignette, 'id'> & { roomId: number }) =>
    request('/vignettes', json('POST', category), token),
  roomToggle: (token: string, change: { roomId: number; vignetteCategoryId: number; enabled: boolean }) =>
    request('/vignettes/room-toggle', json('PATCH', change), token),
  remove: (token: string, categoryId: number) => request(`/vignettes/${categoryId}`, { method: 'DELETE' }, token),
};
