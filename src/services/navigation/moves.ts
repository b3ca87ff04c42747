import type { NavigationState, PartialState } from '@react-navigation/native';

import { isSameScreen } from './sameScreen';

/**
 * The rules by which the app moves between its screens, as plain functions from one navigation history to the
 * next. The navigation library's own `navigate` pushes a second screen of a name that is open already, and looks
 * for the leaving guards of editors only in the navigator that it starts from.
 */

export interface Move {
  name: string;
  params?: object;
  /** Lays the parameters over those that an open screen has. */
  merge?: boolean;
}

export type History = NavigationState;
type HistoryRoute = History['routes'][number];
type Change = (navigator: History) => History;

let opened = 0;

function newRoute({ name, params }: Move): HistoryRoute {
  return { key: `${name}:${++opened}`, name, params };
}

function isMounted(state: History | PartialState<History> | undefined): state is History {
  return state?.stale === false;
}

function hasFields(params: object | undefined): params is object {
  return params !== undefined && Object.keys(params).length > 0;
}

/** Shows the route at that place: what a stack holds above it closes. */
function bringToFront(navigator: History, index: number, route = navigator.routes[index]): History {
  if (navigator.type === 'stack') {
    return { ...navigator, index, routes: [...navigator.routes.slice(0, index), route] };
  }
  // Stale, so that the tabs work out again where the back button leads.
  const routes = navigator.routes.map((other, place) => (place === index ? route : other));
  return { ...navigator, index, routes, stale: true } as unknown as History;
}

/** Goes back to the topmost screen of that name, or opens it. */
function goWithin(navigator: History, move: Move): History {
  const { name, params, merge } = move;
  const index = navigator.routes.findLastIndex((route) => route.name === name);
  if (index === -1) {
    return { ...navigator, index: navigator.routes.length, routes: [...navigator.routes, newRoute(move)] };
  }
  const shown = navigator.routes[index];
  if (!hasFields(params)) return bringToFront(navigator, index);

  const inner = innerMove(move);
  if (inner && isMounted(shown.state)) {
    const knowsScreen = shown.state.routeNames.includes(inner.name);
    const state = knowsScreen ? goWithin(shown.state, inner) : shown.state;
    return bringToFront(navigator, index, { ...shown, state });
  }
  const next = merge ? { ...shown.params, ...params } : params;
  const isSame = isSameScreen(name, shown.params, next);
  return bringToFront(
    navigator,
    index,
    isSame ? { ...shown, params: next } : newRoute({ name, params: next }),
  );
}

/** The screen that a move to a navigator names inside it. */
function innerMove({ params, merge }: Move): Move | undefined {
  const { screen, params: inner } = (params ?? {}) as { screen?: string; params?: object };
  return screen === undefined ? undefined : { name: screen, params: inner, merge };
}

function resetWithin(navigator: History, move: Move): History {
  const only = navigator.routes.length === 1 ? navigator.routes[0] : undefined;
  // Asked twice, a reset must not start the one screen anew.
  if (only?.name === move.name && isSameScreen(move.name, only.params, move.params)) return navigator;
  return { ...navigator, index: 0, routes: [newRoute(move)] };
}

function withInner(navigator: History, index: number, state: History): History {
  return {
    ...navigator,
    routes: navigator.routes.map((route, place) => (place === index ? { ...route, state } : route)),
  };
}

/** Changes the navigator nearest to the current screen that knows the name: its own, then those around it. */
function changeAround(navigator: History, name: string, change: Change): History | undefined {
  const inner = navigator.routes[navigator.index].state;
  const changed = isMounted(inner) && changeAround(inner, name, change);
  if (changed) return withInner(navigator, navigator.index, changed);
  return navigator.routeNames.includes(name) ? change(navigator) : undefined;
}

/** Changes any mounted navigator that knows the name. */
function changeAnywhere(
  navigator: History,
  name: string,
  change: Change,
  toFront: boolean,
): History | undefined {
  if (navigator.routeNames.includes(name)) return change(navigator);
  for (let index = navigator.routes.length - 1; index >= 0; index--) {
    const inner = navigator.routes[index].state;
    const changed = isMounted(inner) && changeAnywhere(inner, name, change, toFront);
    if (changed) {
      const next = withInner(navigator, index, changed);
      return toFront ? bringToFront(next, index) : next;
    }
  }
  return undefined;
}

/** The history after a move; nothing when no navigator knows the screen. */
export function historyAfterMove(root: History, move: Move): History | undefined {
  const go: Change = (navigator) => goWithin(navigator, move);
  return changeAround(root, move.name, go) ?? changeAnywhere(root, move.name, go, true);
}

/** The history after one navigator was emptied for a single screen; the others keep theirs, and their place. */
export function historyAfterReset(root: History, move: Move): History | undefined {
  const reset: Change = (navigator) => resetWithin(navigator, move);
  return changeAround(root, move.name, reset) ?? changeAnywhere(root, move.name, reset, false);
}
