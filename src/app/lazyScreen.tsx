import { forgetAnswers } from '@/core/hooks/useLoaded';
import { Component, type ComponentType, lazy, type ReactNode, Suspense, useEffect, useState } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { screens } from './screens';

const LONG_WAIT_MS = 300;

type LoadScreen = () => Promise<ComponentType<ScreenProps<RouteName>>>;

/** A screen that is there already is drawn at once: a moment of waiting costs a third of a second until it is drawn over. */
const loaded = new Map<LoadScreen, ComponentType<any>>();

async function loadOnce(load: LoadScreen): Promise<ComponentType<any>> {
  const screen = loaded.get(load) ?? (await load());
  loaded.set(load, screen);
  return screen;
}

const loading = (load: LoadScreen) => lazy(async () => ({ default: await loadOnce(load) }));

/** Fetches a screen's code before it is opened. */
export function prepareScreen(name: RouteName): void {
  const load = screens[name] as LoadScreen | undefined;
  // Opening it tries again, and says so when that fails.
  if (load) loadOnce(load).catch(() => {});
}

/** Nothing for the usual moment, so that no spinner flashes up; then a sign of life. */
function Waiting() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), LONG_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  return <Screen>{isLong && <Loading />}</Screen>;
}

/** A screen that can't be loaded or drawn leaves the rest of the app standing. */
class FailureBoundary extends Component<{ onRetry: () => void; children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  retry = () => {
    forgetAnswers();
    this.props.onRetry();
    this.setState({ failed: false });
  };

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <Screen>
        <LoadFailure onRetry={this.retry} />
      </Screen>
    );
  }
}

function createScreen(name: RouteName): ComponentType<any> {
  const load = screens[name] as LoadScreen;
  const first = loading(load);
  return function LazyScreen(props: ScreenProps<RouteName>) {
    const [Loaded, setLoaded] = useState<ComponentType<any>>(() => loaded.get(load) ?? first);
    return (
      <FailureBoundary onRetry={() => setLoaded(() => loading(load))}>
        <Suspense fallback={<Waiting />}>
          <Loaded {...props} />
        </Suspense>
      </FailureBoundary>
    );
  };
}

const created = new Map<RouteName, ComponentType<any>>();

/** The one component of a route; its code is fetched at the first drawing. */
export function lazyScreen(name: RouteName): ComponentType<any> {
  let screen = created.get(name);
  if (!screen) {
    screen = createScreen(name);
    created.set(name, screen);
  }
  return screen;
}
