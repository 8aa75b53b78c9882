import { forgetAnswers } from '@/core/hooks/useLoaded';
import { Component, type ComponentType, type Dispatch, type ReactNode, type SetStateAction, useEffect, useState } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { screens } from './screens';

const LONG_WAIT_MS = 300;

type LoadScreen = () => Promise<ComponentType<ScreenProps<RouteName>>>;

const loaded = new Map<LoadScreen, ComponentType<any>>();

async function loadOnce(load: LoadScreen): Promise<ComponentType<any>> {
  const screen = loaded.get(load) ?? (await load());
  loaded.set(load, screen);
  return screen;
}

/** Fetches a screen's code before it is opened. */
export function prepareScreen(name: RouteName): void {
  const load = screens[name] as LoadScreen | undefined;
  // Opening it tries again, and says so when that fails.
  if (load) loadOnce(load).catch(() => {});
}

interface ArrivingProps {
  load: LoadScreen;
  setLoaded: Dispatch<SetStateAction<ComponentType<any> | undefined>>;
}

/**
 * Nothing for the usual moment, so that no spinner flashes up; then a sign of life.
 *
 * React's own way of waiting for code would draw the screen a third of a second after it has come.
 */
function Arriving({ load, setLoaded }: ArrivingProps) {
  const [isLong, setIsLong] = useState(false);
  const [failure, setFailure] = useState<{ reason: unknown }>();
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), LONG_WAIT_MS);
    loadOnce(load).then(
      (screen) => setLoaded(() => screen),
      (reason: unknown) => setFailure({ reason }),
    );
    return () => clearTimeout(timer);
  }, [load, setLoaded]);
  if (failure) throw failure.reason;
  return <Screen>{isLong && <Loading />}</Screen>;
}

/** A screen that can't be loaded or drawn leaves the rest of the app standing. */
class FailureBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  retry = () => {
    forgetAnswers();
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
  return function LazyScreen(props: ScreenProps<RouteName>) {
    const [Loaded, setLoaded] = useState(() => loaded.get(load));
    return (
      <FailureBoundary>
        {Loaded ? <Loaded {...props} /> : <Arriving load={load} setLoaded={setLoaded} />}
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
