import type { NavigationState, PartialState } from '@react-navigation/native';

import { isSameScreen } from './sameScreen';

/**
 * How the app moves between its screens: plain functions from one navigation history to the next. The navigation
 * library's own moves would lay a second screen over one of the same name that is open already, and close the
 * editors of other navigators without asking them.
 *
 * A history is a tree: a navigator holds routes, and a route may hold a navigator of its own.
 */
export type Navigator = NavigationState;
type Route = Navigator['routes'][number];

export interface Move {
  name: string;
  params?: object;
  /** Lays the parameters over those that an open screen has. */
  merge?: boolean;
}

/** The history after a move; nothing when no navigator knows the screen. */
export function historyAfterMove(root: Navigator, move: Move): Navigator | undefined {
  return changeWhereKnown(root, move, goTo, show);
}

/** The history after one navigator was emptied for a single screen. The others keep theirs, and their place. */
export function historyAfterReset(root: Navigator, move: Move): Navigator | undefined {
  return changeWhereKnown(root, move, resetTo, replace);
}

/**
 * Changes the navigator that knows the screen: the one that shows now, else the nearest around it, else any other
 * that is open. `place` puts the changed one back into those around it.
 */
function changeWhereKnown(
  navigator: Navigator,
  move: Move,
  change: (navigator: Navigator, move: Move) => Navigator,
  place: (navigator: Navigator, index: number, route: Route) => Navigator,
): Navigator | undefined {
  const changeInside = (index: number) => {
    const route = navigator.routes[index];
    if (!isMounted(route?.state)) return undefined;
    const state = changeWhereKnown(route.state, move, change, place);
    return state && place(navigator, index, { ...route, state });
  };
  const changed = changeInside(navigator.index);
  if (changed) return changed;
  if (navigator.routeNames.includes(move.name)) return change(navigator, move);
  return navigator.routes.map((_route, index) => changeInside(index)).find(Boolean);
}

/** Goes back to the topmost screen of that name, or opens one. */
function goTo(current: Navigator, move: Move): Navigator {
  const navigator = withoutOthers(current, move);
  const top = navigator.routes.length - 1;
  const index = navigator.routes.findLastIndex(
    ({ name }, place) => name === move.name && (place === top || !pagesOnTheirOpener.includes(name)),
  );
  const open = navigator.routes[index];
  return open ? show(navigator, index, returnTo(open, move)) : show(navigator, top + 1, newRoute(move));
}

const activityPages = ['taskDetail', 'serviceDetail', 'classDetail'];

/** Another one of these may lie further down, and stays there: going back to it would close the page that one came from. */
const pagesOnTheirOpener = [...activityPages, 'editTask', 'searchList'];

/** From a contact's page "Back" leads to no other contact's: some name only a programme or a workout. */
function withoutOthers(navigator: Navigator, { params }: Move): Navigator {
  const contactId = contactOf(params);
  const { routes } = navigator;
  const isOthers = (owner?: string) => contactId && owner && owner !== contactId;
  const kept = routes.filter((_route, place) => !isOthers(ownerAt(routes, place)));
  // An activity may have lain on both sides of what has gone
  const isRepeated = ({ name, params }: Route, beneath?: Route) =>
    name === beneath?.name && isSameScreen(name, beneath.params, params);
  return { ...navigator, routes: kept.filter((route, place) => !isRepeated(route, kept[place - 1])) };
}

/** Whose page it is. One that names nobody belongs to whoever it was opened from; an activity is nobody's. */
function ownerAt(routes: Route[], place: number): string | undefined {
  const route = routes[place];
  if (!route || activityPages.includes(route.name)) return undefined;
  return contactOf(route.params) ?? ownerAt(routes, place - 1);
}

const contactOf = (params?: { contactId?: string }) => params?.contactId;

/** Without parameters an open screen keeps its own; another record gets a new screen in its place. */
function returnTo(route: Route, { name, params, merge }: Move): Route {
  if (!params || Object.keys(params).length === 0) return route;
  if ('screen' in params && isMounted(route.state)) {
    const inner = params as { screen: string; params?: object };
    return { ...route, state: goTo(route.state, { name: inner.screen, params: inner.params, merge }) };
  }
  const next = merge ? { ...route.params, ...params } : params;
  return isSameScreen(name, route.params, next)
    ? { ...route, params: next }
    : newRoute({ name, params: next });
}

function resetTo(navigator: Navigator, move: Move): Navigator {
  const [first, ...others] = navigator.routes;
  // Asked twice, a reset must not start its screen anew.
  const isDone =
    others.length === 0 && first?.name === move.name && isSameScreen(move.name, first.params, move.params);
  return isDone ? navigator : { ...navigator, index: 0, routes: [newRoute(move)] };
}

/** Brings the route at that place to the front: what a stack holds above it closes. */
function show(navigator: Navigator, index: number, route: Route): Navigator {
  if (navigator.type === 'stack') {
    return { ...navigator, index, routes: [...navigator.routes.slice(0, index), route] };
  }
  // Stale, so that the tabs work out again where the back button leads.
  return { ...replace(navigator, index, route), index, stale: true } as unknown as Navigator;
}

function replace(navigator: Navigator, index: number, route: Route): Navigator {
  return { ...navigator, routes: navigator.routes.map((other, place) => (place === index ? route : other)) };
}

let opened = 0;

function newRoute({ name, params }: Move): Route {
  return { key: `${name}:${++opened}`, name, params };
}

function isMounted(state: Navigator | PartialState<Navigator> | undefined): state is Navigator {
  return state?.stale === false;
}
