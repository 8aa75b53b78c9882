import type { Loaded } from '@/core/hooks/useLoaded';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { LoadError } from './LoadError';

interface ProPlaceholderProps extends Pick<Loaded<unknown>, 'data' | 'failure' | 'isLoading' | 'reload'> {
  /** For a load that failed; a general sentence when absent. */
  failureText?: string;
  /** For an answer that doesn't hold the record. */
  missingText?: string;
}

/** What a page of one record shows until it has that record. */
export function ProPlaceholder({ data, failure, isLoading, reload, failureText, missingText }: ProPlaceholderProps) {
  const isMissing = data !== undefined && Boolean(missingText);
  return (
    <Screen>
      {isLoading || !(failure || isMissing) ? (
        <Loading />
      ) : (
        <LoadError message={failure ? failureText : missingText} onRetry={reload} />
      )}
    </Screen>
  );
}
