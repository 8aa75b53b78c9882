/*
 * Fetches the active banners for a place in the app and reports when one is shown or clicked. The
 * answer is described by the `Banner` record, which also yields the type that other code uses.
 */
import { formEncoded, onlyGiven } from './query';
import { json, request } from './request';
import { id, list, number, optional, orNull, record, text, type Of } from './shapes';

export type BannerPosition = 'top' | 'feed' | 'bottom';

/**
 * The type and the record share a name, so one import serves both. `link_url` may be null, and a
 * banner then has nowhere to lead.
 */
export type Banner = Of<typeof Banner>;
export const Banner = record({
  id,
  image_url: text,
  link_url: orNull(text),
  title: text,
});

interface BannerFilter {
  flightNumber?: string;
  position?: BannerPosition;
  contextType?: string;
}

export const bannersApi = {
  // The carousel interval is optional, so the caller needs a value of its own.
  active: (token: string, { flightNumber, position, contextType }: BannerFilter) =>
    request(
      `/banners/active?${formEncoded(onlyGiven({ flightNumber, position, contextType }))}`,
      {},
      token,
      record({ banners: list(Banner), carouselIntervalSeconds: optional(number) }),
    ),
  event: (token: string, bannerId: number, type: 'impression' | 'click') =>
    request(`/banners/${bannerId}/event`, json('POST', { type }), token),
};
