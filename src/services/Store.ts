import { NavigationContext } from '@react-navigation/native';
import { startTransition, use, useEffect, useState, useSyncExternalStore } from 'react';

import { isEqual } from './isEqual';

/**
 * What changes while screens look at it, and outlives them where it must. A class extends it with what can be done, and
 * shows each new state by `set`, or by `patch` where only some fields differ; a component follows it by `useStore`.
 */
export abstract class Store<State> {
  private readonly listeners = new Set<() => void>();

  constructor(private current: State) {}

  readonly getCurrent = (): State => this.current;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Whether anybody looks at it. */
  get isFollowed(): boolean {
    return this.listeners.size > 0;
  }

  protected set(state: State): void {
    if (state === this.current) return;
    this.current = state;
    this.listeners.forEach((listener) => listener());
  }

  protected patch(fields: Partial<State>): void {
    this.set({ ...this.current, ...fields });
  }
}

/** `select` gives as much of it as the component shows: it is drawn anew only when that says something else. */
export function useStore<State>(store: Store<State>): State;
export function useStore<State, Part>(store: Store<State>, select: (state: State) => Part): Part;
export function useStore<State>(store: Store<State>, select?: (state: State) => unknown): unknown {
  const [keepSame] = useState(sameUntilChanged);
  return useSyncExternalStore(store.subscribe, () =>
    select ? keepSame(select(store.getCurrent())) : store.getCurrent(),
  );
}

function sameUntilChanged() {
  let last: unknown;
  return (next: unknown) => (last = isEqual(last, next) ? last : next);
}

/**
 * For large screens: what is changed within `startTransition` is drawn when there is time, the rest at once. So is
 * everything on a screen that lies beneath another one.
 */
export function usePatientStore<State>(store: Store<State>): State {
  const navigation = use(NavigationContext);
  const [seen, setSeen] = useState({ store, state: store.getCurrent() });
  useEffect(() => {
    const show = () => setSeen({ store, state: store.getCurrent() });
    show();
    return store.subscribe(() => (navigation?.isFocused() === false ? startTransition(show) : show()));
  }, [store, navigation]);
  return seen.store === store ? seen.state : store.getCurrent();
}
