import type { PushPayload } from '../../../src/core/notifications/payload';
import { perService } from '../../perService';
import type { Service } from '../../service';

const PUSH_SERVICE = 'https://exp.host/--/api/v2/push/send';

type PushOutcome = 'sent' | 'no phone' | 'failed';

/** What reaches a phone while the app is closed. A browser has no push token, so nothing goes out for it. */
export const pushesOf = perService(({ world }: Service) => ({
  async send(userId: number, payload: PushPayload, text = ''): Promise<PushOutcome> {
    const token = world.users.get(userId)?.push_token;
    if (!token) return 'no phone';
    // Without words the system shows nothing, and the app makes the phone ring by itself.
    const words = payload.type === 'incoming_call' ? {} : { title: 'Orvane', body: text || payload.type, channelId: 'messages' };
    try {
      const answer = await fetch(PUSH_SERVICE, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ to: token, priority: 'high', data: payload, ...words }),
        signal: AbortSignal.timeout(10_000),
      });
      return answer.ok ? 'sent' : 'failed';
    } catch {
      return 'failed';
    }
  },
}));
