import { type ComponentType, lazy, Suspense } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { ComingScreen } from './ComingScreen';
import { screens } from './screens';

function createScreen(name: RouteName): ComponentType<any> {
  const load = screens[name] as (() => Promise<ComponentType<ScreenProps<RouteName>>>) | undefined;
  if (!load) return ComingScreen;
  const Loaded = lazy(async () => ({ default: await load() }));
  return function LazyScreen(props: ScreenProps<RouteName>) {
    return (
      <Suspense fallback={null}>
        <Loaded {...props} />
      </Suspense>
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
