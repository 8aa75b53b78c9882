import type { Loaded } from '@/core/hooks/useLoaded';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { LoadError } from './LoadError';

/** What a page of one record shows until it has that record. */
export function ProPlaceholder({ failure, reload }: Pick<Loaded<unknown>, 'failure' | 'reload'>) {
  return <Screen>{failure ? <LoadError onRetry={reload} /> : <Loading />}</Screen>;
}
