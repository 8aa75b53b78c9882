/*
 * Accepts a contact message without a signed-in user, keeping nothing of it, and tells signed-in
 * users how long a video may last.
 */
import { trimmedField } from '../../fields';
import type { Service } from '../../service';

const MAX_VIDEO_SECONDS = 120;

/** What the operator decides for everybody. */
export function operator(service: Service): void {
  service.route('POST', '/public/platform/contact', 'nobody', ({ body }) => {
    trimmedField(body, 'message');
    return {};
  });

  service.route('GET', '/settings/public', 'user', () => ({ videoMaxDurationSeconds: MAX_VIDEO_SECONDS }));
}
