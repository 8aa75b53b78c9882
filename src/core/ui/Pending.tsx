import { LoadFailure } from './LoadFailure';
import { Loading } from './Loading';
import { Screen } from './Screen';

interface PendingProps {
  /** Why it could not be loaded; without it, it is still on its way. */
  failure?: unknown;
  reload?: () => unknown;
  /** What the user reads then, whatever the service says … */
  message?: string | null;
  /** … or where it says nothing. */
  fallback?: string;
}

/** In place of something that is yet to be loaded. */
export function Pending({ failure, reload = () => {}, message, fallback }: PendingProps) {
  return failure ? <LoadFailure {...{ failure, message, fallback }} onRetry={reload} /> : <Loading />;
}

/** In place of a whole page. */
export const PendingPage = (props: PendingProps) => (
  <Screen>
    <Pending {...props} />
  </Screen>
);
