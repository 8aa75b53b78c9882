import { UPLOAD_TIMEOUT_MS } from '@/core/media/uploads';
import { systemClock } from '@/platform/clock';
import { useKept } from './useKept';

/**
 * Whether a file from this place is on its way, also where the screen was left and opened again since. Until it has
 * arrived no other one is chosen there, which it would take the place of.
 *
 *     const [isUploading, follow] = useUnderWay('photo for dating');
 *     send((token) => follow(uploadApi.image(token, file)), ({ url }) => change({ photo: url }));
 */
export function useUnderWay(place: string) {
  const [isUnderWay, setIsUnderWay] = useKept(`${place} on its way`, false, { staysInMemory: true });

  async function follow<Answer>(sending: Promise<Answer>): Promise<Answer> {
    setIsUnderWay(true);
    // What has no time limit of its own may neither arrive nor fail where the line has died.
    const stopWaiting = systemClock.after(UPLOAD_TIMEOUT_MS, () => setIsUnderWay(false));
    try {
      return await sending;
    } finally {
      stopWaiting();
      setIsUnderWay(false);
    }
  }
  return [isUnderWay, follow] as const;
}
