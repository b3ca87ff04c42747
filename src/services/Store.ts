import { useEffect, useState, useSyncExternalStore } from 'react';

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

  protected set(state: State): void {
    if (state === this.current) return;
    this.current = state;
    this.listeners.forEach((listener) => listener());
  }

  protected patch(fields: Partial<State>): void {
    this.set({ ...this.current, ...fields });
  }
}

export function useStore<State>(store: Store<State>): State {
  return useSyncExternalStore(store.subscribe, store.getCurrent);
}

/** For large screens: what is changed within `startTransition` is drawn when there is time, the rest at once. */
export function usePatientStore<State>(store: Store<State>): State {
  const [seen, setSeen] = useState({ store, state: store.getCurrent() });
  useEffect(() => {
    const follow = () => setSeen({ store, state: store.getCurrent() });
    follow();
    return store.subscribe(follow);
  }, [store]);
  return seen.store === store ? seen.state : store.getCurrent();
}
