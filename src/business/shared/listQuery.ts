import { formEncoded, withoutNulls } from '@/core/api/query';

export interface ListFilter {
  status?: string | null;
}

/** The query of the deal and ticket lists: a filter that says nothing still leaves its "?". */
export const listQuery = (filter?: ListFilter): string => (filter ? `?${formEncoded(withoutNulls(filter))}` : '');
