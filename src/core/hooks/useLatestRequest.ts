import { useEffect, useState } from 'react';

/** Each call begins a request and answers whether that request is still the latest one. */
export function latestRequest(): () => () => boolean {
  let latest = 0;
  return () => {
    const own = ++latest;
    return () => own === latest;
  };
}

/**
 * Only the answer to the latest question counts, and none once the screen is gone:
 *
 *     const isLatest = beginRequest();
 *     const rooms = await roomsApi.list(token, filter);
 *     if (isLatest()) setRooms(rooms);
 */
export function useLatestRequest(): () => () => boolean {
  const [beginRequest] = useState(latestRequest);
  useEffect(() => () => void beginRequest(), [beginRequest]);
  return beginRequest;
}
