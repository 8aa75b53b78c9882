import { openLink } from '@/core/links/openLink';
import { API_BASE_URL } from '@/platform/settings';

/** Opens a file of the service's by its path there; any other text could lead to another host. */
export async function openPaper(path: unknown): Promise<boolean> {
  return typeof path === 'string' && /^\/(?![/\\])/.test(path) && openLink(API_BASE_URL + path);
}
