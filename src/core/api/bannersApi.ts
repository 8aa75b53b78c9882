import { formEncoded, onlyGiven } from './query';
import { json, request } from './request';

export type BannerPosition = 'top' | 'feed' | 'bottom';

export interface Banner {
  id: number;
  image_url: string;
  link_url: string | null;
  title: string;
}

interface BannerFilter {
  flightNumber?: string;
  position?: BannerPosition;
  contextType?: string;
}

export const bannersApi = {
  active: (token: string, { flightNumber, position, contextType }: BannerFilter) =>
    request<{ banners: Banner[]; carouselIntervalSeconds?: number }>(
      `/banners/active?${formEncoded(onlyGiven({ flightNumber, position, contextType }))}`,
      {},
      token,
    ),
  event: (token: string, bannerId: number, type: 'impression' | 'click') =>
    request(`/banners/${bannerId}/event`, json('POST', { type }), token),
};
