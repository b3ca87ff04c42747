import type { Change } from './OptimisticState';

/** A change that the user has made, and what the platform will say to it. */
export interface Save<State> {
  apply: Change<State>;
  answer: Promise<void>;
}

/** Shows a save. Rejects when it was not made, or when nobody knows. */
type Follower<State> = (save: Save<State>) => Promise<void>;

/**
 * The changes to some records that the platform has not answered yet. They belong to no screen: whoever shows the
 * records follows them, so that a change shows everywhere, also on a screen that is opened meanwhile, and goes back
 * everywhere when it is refused.
 */
export class SavesUnderWay<State> {
  private readonly saves = new Set<Save<State>>();
  private readonly followers = new Set<Follower<State>>();

  /** Rejects when it was not made, or when nobody knows; the failure is the caller's to report. */
  add(save: Save<State>): Promise<void> {
    this.saves.add(save);
    const forget = () => this.saves.delete(save);
    save.answer.then(forget, forget);
    const [outcome = save.answer] = [...this.followers].map((take) => handOver(save, take));
    return outcome;
  }

  /** Hands over those under way, then each new one, until the returned function is called. */
  follow(take: Follower<State>): () => void {
    this.saves.forEach((save) => void handOver(save, take));
    this.followers.add(take);
    return () => this.followers.delete(take);
  }
}

/** Whoever only shows a save need not look after its failure. */
function handOver<State>(save: Save<State>, take: Follower<State>): Promise<void> {
  const outcome = take(save);
  outcome.catch(() => {});
  return outcome;
}
