import { useAsk } from '@/core/auth/useAsk';

/** Sends one request with the company's session. */
export const useProRequest = () => useAsk('business');
