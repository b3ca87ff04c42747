import { LoadSequence } from './LoadSequence';

export type Change<State> = (latest: State) => State;

/**
 * What a screen shows: the state as loaded, with the user's changes on top that the platform has not answered yet.
 * A refused change is left out and everything else worked out anew, so it takes nothing with it: neither later
 * changes nor what a reload brought meanwhile. Changes that were made while a load was on its way are applied to its
 * answer too, since that may have been written before them: a deleted row does not come back, a tick does not flip.
 *
 * Changes are applied again and again: they find their row by id, and do nothing where it is missing or already changed.
 * For React: `useSyncExternalStore(state.subscribe, state.getCurrent)`.
 */
export class OptimisticState<State> {
  /** The loaded state with all changes that are settled for good. */
  private base: State;
  private shown: State;
  private changes: { apply: Change<State>; settled: boolean }[] = [];
  private isLoading = false;
  private readonly loads = new LoadSequence();
  private readonly listeners = new Set<() => void>();

  constructor(initial: State) {
    this.base = initial;
    this.shown = initial;
  }

  readonly getCurrent = (): State => this.shown;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** A change that nobody can refuse any more, such as the news of another screen. */
  update(apply: Change<State>): void {
    this.changes.push({ apply, settled: true });
    this.refresh();
  }

  /** Shows the change at once and takes it back when `send` fails; the failure is the caller's to report. */
  async attempt(apply: Change<State>, send: () => Promise<void>): Promise<void> {
    const change = { apply, settled: false };
    this.changes.push(change);
    this.refresh();
    try {
      await send();
      change.settled = true;
    } catch (error) {
      this.changes = this.changes.filter((other) => other !== change);
      throw error;
    } finally {
      this.refresh();
    }
  }

  /** Starts over. Changes under way still reach the platform, but concern nothing that is shown from now on. */
  reset(state: State): void {
    this.base = state;
    this.changes = [];
    this.refresh();
  }

  /**
   * Asks for data and takes the answer in, unless a newer load has been started or the screen been left meanwhile:
   * then neither the answer nor a failure counts. Gives whether the answer was taken in.
   */
  async load<Answer>(
    ask: () => Promise<Answer>,
    receive: (base: State, answer: Answer) => State,
  ): Promise<boolean> {
    const isCurrent = this.loads.start();
    // The new answer knows what is settled by now; the one that didn't is superseded
    this.settle();
    this.isLoading = true;
    try {
      const answer = await ask();
      if (!isCurrent()) return false;
      this.base = receive(this.base, answer);
      return true;
    } catch (error) {
      if (isCurrent()) throw error;
      return false;
    } finally {
      if (isCurrent()) {
        this.isLoading = false;
        this.refresh();
      }
    }
  }

  /** On leaving the screen. Changes under way go on and still reach the platform. */
  cancelLoads(): void {
    this.loads.cancel();
    this.isLoading = false;
  }

  private refresh(): void {
    const before = this.shown;
    this.shown = this.changes.reduce((state, change) => change.apply(state), this.base);
    if (!this.isLoading) this.settle();
    if (this.shown !== before) this.listeners.forEach((listener) => listener());
  }

  /** In the order in which they were made: a change waits for the ones before it. */
  private settle(): void {
    while (this.changes[0]?.settled) {
      this.base = this.changes[0].apply(this.base);
      this.changes.shift();
    }
  }
}
