import { useEffect, useEffectEvent, useState } from 'react';
import { useLatestRequest } from './useLatestRequest';

/**
 * What the phone knows and takes a moment to tell; `first` until then, and when it can't. What is chosen meanwhile
 * stays. It is read again for another `about`.
 */
export function useFromPhone<Value>(first: Value, read: () => Promise<Value>, about?: unknown) {
  const [value, setValue] = useState(first);
  const beginReading = useLatestRequest();
  const readNow = useEffectEvent(() => {
    const isLatest = beginReading();
    read().then(
      (told) => isLatest() && setValue(told),
      () => {},
    );
  });
  useEffect(() => readNow(), [about]);

  function choose(next: Value): void {
    beginReading();
    setValue(next);
  }
  return [value, choose] as const;
}
