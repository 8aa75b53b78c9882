import { appFiles } from '@/platform/files/appFiles';

/** The part of the toolkit's state that is read here; the rest is written and read back as it is. */
export interface NavState {
  routes: { name: string; key?: string; params?: object; state?: unknown }[];
  index?: number;
}

/** Nobody waits for these after a restart: a call that is over, a camera opened for a lost request. */
export const TRANSIENT_ROUTES: ReadonlySet<unknown> = new Set(['Call', 'AppCamera', 'InvoicesCamera']);

const OLD_SINGLE_FILE = 'orvane_nav_state.json';
const fileOf = (userId: number | null | undefined) => (userId ? `orvane_nav_state_${userId}.json` : null);

// One writer a file: while it writes, only the newest text waits, and null stands for deletion.
const waiting = new Map<string, string | null>();
const writers = new Map<string, Promise<void>>();

async function work(file: string): Promise<void> {
  while (waiting.has(file)) {
    const text = waiting.get(file) ?? null;
    waiting.delete(file);
    try {
      await (text === null ? appFiles.remove(file) : appFiles.write(file, text));
    } catch {
      // The place is a convenience: without it the app opens on its first screen.
    }
  }
  writers.delete(file);
}

function put(file: string, text: string | null): Promise<void> {
  waiting.set(file, text);
  let writer = writers.get(file);
  if (!writer) {
    writer = work(file);
    writers.set(file, writer);
  }
  return writer;
}

export function withoutTransientRoutes<State>(state: State): State | undefined {
  const { routes, index } = (state ?? {}) as Partial<NavState>;
  if (!Array.isArray(routes)) return state;
  const kept = routes.filter((route) => !TRANSIENT_ROUTES.has(route.name));
  if (kept.length === routes.length) return state;
  if (kept.length === 0) return undefined;
  const focused = typeof index === 'number' ? kept.indexOf(routes[index]!) : -1;
  return { ...state, routes: kept, index: focused >= 0 ? focused : kept.length - 1 };
}

export async function saveNavState(state: unknown, userId: number | null | undefined): Promise<void> {
  const file = fileOf(userId);
  const kept = withoutTransientRoutes(state);
  if (file && kept !== undefined) await put(file, JSON.stringify(kept));
}

export async function loadNavState(userId: number | null | undefined): Promise<NavState | undefined> {
  const file = fileOf(userId);
  if (!file) return undefined;
  try {
    await writers.get(file);
    const text = await appFiles.read(file);
    return text ? withoutTransientRoutes(JSON.parse(text) as NavState) : undefined;
  } catch {
    return undefined;
  }
}

export async function clearNavState(userId: number | null | undefined): Promise<void> {
  const file = fileOf(userId);
  if (file) await put(file, null);
  await put(OLD_SINGLE_FILE, null);
}
