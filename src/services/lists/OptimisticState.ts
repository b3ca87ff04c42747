import { askUntilAnswered } from '@/services/connection';
import { isEqual } from '@/services/isEqual';
import { PlatformError } from '@/services/PlatformError';
import { settlesWithin } from '@/services/settlesWithin';
import { Store } from '@/services/Store';

import { LoadSequence } from './LoadSequence';
import { type Save, SavesUnderWay } from './SavesUnderWay';

export type Change<State> = (latest: State) => State;

interface MadeChange<State> {
  apply: Change<State>;
  /** Nobody can refuse it any more. */
  settled: boolean;
  /** Its answer got lost, and nobody knows yet what has become of it. */
  isUncertain?: boolean;
}

interface Options<State, Part> {
  /** Turns a change of the part that changes are written for into one of the whole state. */
  fit: (change: Change<Part>) => Change<State>;
  /** Shared with whoever else shows the same records. */
  saves?: SavesUnderWay<Part>;
  /** Loads what is shown once more; rejects when it can't be had. */
  readAgain: () => Promise<void>;
}

/** How long a reading that hangs holds up the next one. */
const PATIENCE_MS = 2000;

/**
 * What a screen shows: the state as loaded, with the user's changes on top that the platform has not answered yet.
 * A refused change is left out and everything else worked out anew, so it takes nothing with it: neither later
 * changes nor what a reload brought meanwhile. Changes that were made while a load was on its way are applied to its
 * answer too, since that may have been written before them: a deleted row does not come back, a tick does not flip.
 * When nobody knows whether a change was saved, it stays until somebody does.
 *
 * Changes are applied again and again: they find their row by id, and do nothing where it is missing or already changed.
 */
export class OptimisticState<State, Part = State> extends Store<State> {
  /** The loaded state with all changes that are settled for good. */
  private base: State;
  private changes: MadeChange<State>[] = [];
  private isLoading = false;
  private readonly loads = new LoadSequence();
  private readonly saves: SavesUnderWay<Part>;
  private readonly taken = new WeakMap<Save<Part>, Promise<void>>();
  /** Ends following the saves of other screens; there from the first load until the screen is left. */
  private stopFollowing?: () => void;
  private stopReading = () => {};
  /** The latest reading, until its first try has ended, and the one that waits for that. */
  private reading?: Promise<void>;
  private nextReading?: Promise<void>;

  constructor(
    initial: State,
    private readonly options: Options<State, Part>,
  ) {
    super(initial);
    this.base = initial;
    this.saves = options.saves ?? new SavesUnderWay();
  }

  /**
   * What the platform holds as far as anybody knows: without the changes that it has not answered yet. One whose answer
   * got lost is among it, so that a later save doesn't undo it.
   */
  readonly getAccepted = (): State =>
    this.changes.reduce(
      (state, { apply, settled, isUncertain }) => (settled || isUncertain ? apply(state) : state),
      this.base,
    );

  /** A change that nobody can refuse any more, such as the news of another screen. */
  update(change: Change<Part>): void {
    this.changes.push({ apply: this.options.fit(change), settled: true });
    this.refresh();
  }

  /**
   * Shows the change at once and takes it back when it was not saved; the failure is the caller's to report. `send` knows
   * how to find out what has become of it when its answer gets lost, as `sendSurely` does.
   */
  attempt(change: Change<Part>, send: () => Promise<void>): Promise<void> {
    const save = { apply: change, answer: send() };
    const outcome = this.take(save);
    void this.saves.add(save);
    return outcome;
  }

  /** Replaces the loaded data. Changes under way are applied to the new data, too. */
  reset(state: State): void {
    this.base = state;
    this.changes = this.changes.filter(({ settled }) => !settled);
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
    this.stopFollowing ??= this.saves.follow((save) => this.take(save));
    const isCurrent = this.loads.start();
    // Settled changes can join the base: this load's answer will contain them, and older answers are dropped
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

  /**
   * Loads what is shown once more, as often as it takes while the screen is open. Resolves after the first try. Whoever asks
   * while it is read shares the next reading: this one may not know yet what they have heard of.
   */
  async readAgain(): Promise<void> {
    const { stopFollowing, reading } = this;
    if (!stopFollowing) return;
    if (!reading) return this.readNow();
    this.nextReading ??= settlesWithin(PATIENCE_MS, reading).then(() =>
      stopFollowing === this.stopFollowing ? this.readNow() : undefined,
    );
    await this.nextReading;
  }

  private async readNow(): Promise<void> {
    this.stopReading();
    this.nextReading = undefined;
    const reading = new Promise<void>((resolve) => {
      this.stopReading = askUntilAnswered(() => this.options.readAgain().finally(resolve));
    });
    this.reading = reading;
    await reading;
    if (this.reading === reading && !this.nextReading) this.reading = undefined;
  }

  /** On leaving the screen. Changes under way go on and still reach the platform. */
  cancelLoads(): void {
    this.loads.cancel();
    this.isLoading = false;
    this.stopReading();
    this.reading = this.nextReading = undefined;
    this.stopFollowing?.();
    this.stopFollowing = undefined;
  }

  /** Once for each save, which comes from here and from whoever shares it. */
  private take(save: Save<Part>): Promise<void> {
    const outcome = this.taken.get(save) ?? this.follow(save);
    this.taken.set(save, outcome);
    return outcome;
  }

  private async follow({ apply, answer }: Save<Part>): Promise<void> {
    const change: MadeChange<State> = { apply: this.options.fit(apply), settled: false };
    const before = this.getCurrent();
    this.changes.push(change);
    this.refresh();
    try {
      await answer;
      change.settled = true;
      this.refresh();
    } catch (error) {
      const isSaved = error instanceof PlatformError && error.isSavedAfterAll;
      if (!isSaved) {
        this.drop(change);
        throw error;
      }
      change.isUncertain = true;
      const isSavedAfterAll = isSaved.then((answer) => this.end(change, before, answer));
      throw new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll });
    }
  }

  /**
   * Gives whether nothing has failed: also where a later change says something else, or the same. What shows by now can't
   * tell, as it may be other rows.
   */
  private async end(
    change: MadeChange<State>,
    before: State,
    isSaved: boolean | undefined,
  ): Promise<boolean | undefined> {
    const later = this.changes.slice(this.changes.indexOf(change) + 1);
    const after = change.apply(before);
    const isOverruled =
      !isEqual(after, before) && isEqual(withChanges(after, later), withChanges(before, later));
    if (isSaved) {
      change.settled = true;
      this.refresh();
    } else {
      // Nobody will be told: the platform's own state has to show
      if (isSaved === undefined) await this.readAgain();
      this.drop(change);
    }
    return isSaved === false ? isOverruled : isSaved;
  }

  private drop(change: MadeChange<State>): void {
    this.changes = this.changes.filter((other) => other !== change);
    this.refresh();
  }

  private refresh(): void {
    const shown = withChanges(this.base, this.changes);
    if (!this.isLoading) this.settle();
    this.set(shown);
  }

  /** Moves settled changes into the base, in the order in which they were made. */
  private settle(): void {
    while (this.changes[0]?.settled) {
      this.base = this.changes[0].apply(this.base);
      this.changes.shift();
    }
  }
}

const withChanges = <State>(before: State, changes: MadeChange<State>[]): State =>
  changes.reduce((state, { apply }) => apply(state), before);
