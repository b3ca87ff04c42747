import type { Change } from './OptimisticState';

/** A change that the user has made, and what the platform will say to it. */
export interface Save<State> {
  apply: Change<State>;
  answer: Promise<void>;
}

/**
 * The changes to some records that the platform has not answered yet. They belong to no screen: whoever shows the
 * records follows them, so that a change shows everywhere, also on a screen that is opened meanwhile, and goes back
 * everywhere when it is refused.
 */
export class SavesUnderWay<State> {
  private readonly saves = new Set<Save<State>>();
  private readonly followers = new Set<(save: Save<State>) => void>();

  add(save: Save<State>): void {
    this.saves.add(save);
    this.followers.forEach((take) => take(save));
    const forget = () => this.saves.delete(save);
    save.answer.then(forget, forget);
  }

  /** Hands over those under way, then each new one, until the returned function is called. */
  follow(take: (save: Save<State>) => void): () => void {
    this.saves.forEach(take);
    this.followers.add(take);
    return () => this.followers.delete(take);
  }
}
