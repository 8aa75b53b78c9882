import { ApiError } from '@/core/api/ApiError';
import { fieldOf, networkErrorMessage, request, type RequestOptions } from '@/core/api/request';

const PRO_TIMEOUT_MS = 20_000;

/** An exchange with the company's session that ends sooner, and whose errors keep addresses and raw answers to themselves. */
export async function proRequest<Answer = unknown>(
  path: string,
  adminToken: string,
  options: RequestOptions = {},
  timeoutMs = PRO_TIMEOUT_MS,
): Promise<Answer> {
  try {
    return await request<Answer>(path, { ...options, timeoutMs }, adminToken);
  } catch (failure) {
    if (!(failure instanceof ApiError)) throw failure;
    const { status, data } = failure;
    if (status === 0) {
      const tookTooLong = networkErrorMessage('timeout');
      throw new ApiError(failure.message === tookTooLong ? tookTooLong : networkErrorMessage('unreachable'), 0);
    }
    throw new ApiError((fieldOf(data, 'error') as string | undefined) || `Erreur ${status}`, status, false, null, data);
  }
}
