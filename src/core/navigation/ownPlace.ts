import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native';
import { newInPlace } from './newInPlace';
import type { Routes } from './routes';

type State = StackNavigationState<Routes>;

const OPENING_STEPS = new Set(['NAVIGATE', 'PUSH']);

/** What a screen may still want once the service has answered, when the user has long gone on. */
const LATE_STEPS = new Set(['REPLACE', 'POP_TO', 'POP', 'GO_BACK']);

/**
 * The router would take such a step from whatever screen is in front, and close the conversation that somebody has opened
 * meanwhile. It is taken from the place of the screen that asks: what lies above stays, and who has left it stays as well.
 */
export function fromOwnPlace<Action extends NavigationAction>(original: Router<State, Action>): Partial<Router<State, Action>> {
  return {
    getStateForAction(state, action, options) {
      const { type, source, target } = action;
      if (OPENING_STEPS.has(type)) {
        const after = original.getStateForAction(state, action, options) as State | null;
        return after && { ...after, routes: newInPlace(state.routes, after.routes) };
      }
      if (!source || target || !LATE_STEPS.has(type)) return original.getStateForAction(state, action, options);
      const place = state.routes.findIndex(({ key }) => key === source);
      if (place < 0) return state;
      if (place === state.index) return original.getStateForAction(state, action, options);
      const take = (step: object) => original.getStateForAction(state, { ...action, ...step, target: state.key }, options);
      if (type !== 'POP_TO') return take({});
      const { name } = action.payload as { name: string };
      const isBelow = state.routes.slice(0, place).some((route) => route.name === name);
      return take(isBelow ? { type: 'POP', payload: { count: 1 } } : { type: 'REPLACE' });
    },
  };
}
