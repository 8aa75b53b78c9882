import type { CustomVignette, VignetteCatalogEntry, VignetteCategory } from './records/rooms';
import { json, request } from './request';

/** The signal categories of a room. */
export const vignettesApi = {
  list: (token: string, roomId: number) =>
    request<{ vignettes: VignetteCategory[] }>(`/vignettes?roomId=${roomId}`, {}, token),
  manage: (token: string, roomId: number) =>
    request<{ catalog: VignetteCatalogEntry[]; custom: CustomVignette[] }>(
      `/vignettes/manage?roomId=${roomId}`,
      {},
      token,
    ),
  create: (token: string, category: Omit<CustomVignette, 'id'> & { roomId: number }) =>
    request('/vignettes', json('POST', category), token),
  roomToggle: (token: string, change: { roomId: number; vignetteCategoryId: number; enabled: boolean }) =>
    request('/vignettes/room-toggle', json('PATCH', change), token),
  remove: (token: string, categoryId: number) => request(`/vignettes/${categoryId}`, { method: 'DELETE' }, token),
};
