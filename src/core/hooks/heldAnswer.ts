import { createStore } from '@/core/store';
import { keepEqual } from './keepEqual';
import { latestRequest } from './useLatestRequest';

export interface HeldState<Answer> {
  /** The last answer with the user's own changes in it; undefined before the first one. */
  data: Answer | undefined;
  /** Why the latest load failed; what was held before stays in `data`. */
  failure: unknown;
  isLoading: boolean;
}

type Update<Answer> = (data: Answer) => Answer;

export type HeldAnswer<Answer> = ReturnType<typeof createHeldAnswer<Answer>>;

/**
 * One answer of the service and what the user changes in it meanwhile. A change that is still being written shows at
 * once and goes again when the write fails; an answer that may not know of a change yet is asked for again.
 */
export function createHeldAnswer<Answer>() {
  const beginRequest = latestRequest();
  const writes = new Map<Promise<unknown>, Update<Answer>>();
  let base: Answer | undefined;
  let changes = 0;
  let watchers = 0;
  const state = createStore<HeldState<Answer>>({ data: undefined, failure: null, isLoading: false });

  function publish(more: Partial<Omit<HeldState<Answer>, 'data'>> = {}): void {
    let data = base;
    if (data !== undefined) for (const update of writes.values()) data = update(data);
    state.set({ data, ...more });
  }

  /** Takes over something that is known to be so: an event, or what a write has answered. */
  function change(update: Update<Answer>): void {
    changes += 1;
    if (base !== undefined) base = update(base);
    publish();
  }

  /** Shows a change while it is written. When the write fails, the change goes and the failure reaches the caller. */
  async function attempt<Result>(update: Update<Answer>, write: () => Promise<Result>): Promise<Result> {
    const writing = write();
    writes.set(writing, update);
    publish();
    try {
      const result = await writing;
      writes.delete(writing);
      change(update);
      return result;
    } catch (failure) {
      writes.delete(writing);
      publish();
      throw failure;
    }
  }

  return {
    getState: state.get,
    subscribe: (listener: () => void): (() => void) => {
      watchers += 1;
      const leave = state.subscribe(listener);
      return () => {
        watchers -= 1;
        leave();
      };
    },
    isWatched: () => watchers > 0,
    change,
    attempt,

    /**
     * Quietly, nobody hears of it before something has changed. `isExtra` is for what nobody has asked for: where it
     * fails, what was shown stays.
     */
    async load(ask: () => Promise<Answer>, isQuiet = false, isExtra = false): Promise<void> {
      const isLatest = beginRequest();
      // Whoever waits for an answer that this one overtakes has to hear of its failure.
      const keepsSilent = isExtra && !state.get().isLoading;
      if (!isQuiet) publish({ isLoading: true });
      for (;;) {
        const changesBefore = changes;
        let answer: Answer;
        try {
          answer = await ask();
          if (answer === undefined) throw new Error('The service answered, but not this question');
        } catch (failure) {
          if (isLatest() && !keepsSilent) publish({ failure, isLoading: false });
          return;
        }
        if (!isLatest()) {
          // On a line that breaks again and again each answer is overtaken, and any is better than none.
          if (base === undefined) {
            base = answer;
            publish({ failure: null });
          }
          return;
        }
        const knowsAll = changes === changesBefore && writes.size === 0;
        if (base === undefined || knowsAll) {
          base = keepEqual(base, answer);
          publish({ failure: null, isLoading: !isQuiet && !knowsAll });
          if (knowsAll) return;
        }
        await Promise.allSettled(writes.keys());
        if (!isLatest()) return;
      }
    },
  };
}
