import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/connection';
import { t } from '@/services/I18nService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isConnectionLost } from '@/services/PlatformError';
import { Store } from '@/services/Store';
import { findExercise } from '@/services/training/session/exercises';
import { getUnsavedItems, reduceSession, type SessionEvent } from '@/services/training/session/reduceSession';

import type { Workout } from './Workout';

/** A workout as every screen that shows it sees it. */
export interface WorkoutView {
  /** With every change made on this phone. None until it has been loaded; stays when a later load fails. */
  session?: WorkoutSession;
  /** The same without what the platform has not taken yet. */
  platform?: WorkoutSession;
  /** What the platform will have once the save under way has succeeded. */
  coming?: WorkoutSession;
  /** The ids of the items whose prescription the platform doesn't have, and no save under way is bringing. */
  unsavedItems: string[];
  /** Why there is nothing to show, in words for the user. */
  failure?: string;
  isLoading: boolean;
  /** The save under way. Gives whether it worked; if not, the user has been told. */
  saving?: Promise<boolean>;
  /** The positions that are being marked as done, or are marked and their results on the way. */
  marking: number[];
  /** A connected machine has reported the exercise at this position, whose results are on their way. */
  reportedPosition?: number;
  /** It runs no more: closed, here or elsewhere, or another one was started in its place. */
  hasEnded: boolean;
}

const unknown: WorkoutView = {
  unsavedItems: [],
  isLoading: false,
  marking: [],
  hasEnded: false,
};

/** A workout that is open, whichever screens show it. What can be done with it lies around it, a function an operation. */
export class OpenWorkout extends Store<WorkoutView> {
  private readonly loads = new LoadSequence();
  private latestLoad = Promise.resolve();
  /** Exercises that have been asked for anew. Each gives false when it can't be had, of which the user has been told. */
  readonly replacements = new Set<Promise<boolean>>();
  private stopReading = () => {};
  /** Of those that are being marked: the platform has taken them. */
  private marked: number[] = [];

  constructor(
    readonly workout: Workout,
    private readonly ask: () => Promise<WorkoutSession | undefined>,
    private readonly take: (record: OpenWorkout, answer: WorkoutSession | undefined) => void,
  ) {
    super(unknown);
  }

  /** Another session in the place of what was shown, if anything was. */
  begin(session: WorkoutSession): void {
    const isNew = { unsavedItems: [], failure: undefined, hasEnded: false };
    this.patch({ ...isNew, session, platform: session });
  }

  show(fields: Partial<WorkoutView>): void {
    this.patch(fields);
  }

  /** The one way to change what is shown. */
  dispatch(event: SessionEvent): void {
    const { session, platform, coming } = this.getCurrent();
    if (!session || !platform) return;
    const next = reduceSession({ platform, coming, shown: session }, event);
    const { shown, overruled = [], ...known } = next;
    this.patch({ session: shown, coming: undefined, ...known, unsavedItems: getUnsavedItems(next) });
    if (overruled.length) {
      const names = new Set(overruled.map(({ name }) => name));
      NotificationService.showError(t(texts.changedMeanwhile, [...names].join(', ')));
    }
    // Nobody else knows of an exercise that is still being added
    if (shown !== session && !('adding' in this.workout))
      EventAggregatorService.publishUserWorkoutSessionUpdated(this.workout.userId, shown);
  }

  /**
   * Only the latest load counts: an answer that was asked for earlier may know less. Whoever waits for that one waits for
   * the latest. Rejects when the workout can't be had.
   */
  readonly load = (): Promise<void> => (this.latestLoad = this.loadNow());

  /** Resolves or rejects as the latest load does. */
  readonly whenLoaded = (): Promise<void> => this.latestLoad;

  /** Loads what may have changed, without a word and as often as it takes. Resolves after the first try. */
  readonly readAgain = (): Promise<void> => {
    this.stopReading();
    return new Promise((resolve) => {
      this.stopReading = askUntilAnswered(() => this.load().finally(resolve));
    });
  };

  /** The last screen has left it. */
  close(): void {
    this.stopReading();
  }

  /** The platform has taken a change: an answer that is on its way may not know of it. */
  outdate(): void {
    if (this.getCurrent().isLoading) void this.load().catch(() => {});
  }

  /** Waits for what has been chosen by now for these positions, and gives whether it could be had. */
  async whenReplaced(positions: number[]): Promise<boolean> {
    const { session } = this.getCurrent();
    const isAwaited = positions.some((position) => findExercise(session!, position)?.prescribed?.asked);
    return !isAwaited || !(await Promise.all(this.replacements)).includes(false);
  }

  /** It counts as being marked until it is seen with its results, until these are refused, or until the answer rejects. */
  async whileMarking(position: number, answer: Promise<void>): Promise<void> {
    this.patch({ marking: [...this.getCurrent().marking, position] });
    try {
      await answer;
      this.marked = [...this.marked, position];
    } catch (error) {
      this.endMarking([position]);
      throw error;
    }
  }

  /** For a screen: the user is told of a failure, in the place of the workout or, if there is one, by a notice. */
  readonly reload = (): Promise<void> =>
    this.load().catch((error) => {
      const { session, hasEnded } = this.getCurrent();
      if (session || hasEnded) NotificationService.showFailure(error);
    });

  private async loadNow(): Promise<void> {
    const isLatest = this.loads.start();
    const { marked } = this;
    this.patch({ isLoading: true });
    try {
      const answer = await this.ask();
      if (isLatest()) {
        this.take(this, answer);
        this.endMarking(marked);
        this.patch({ isLoading: false });
      }
    } catch (error) {
      if (isLatest()) {
        const failure = this.getCurrent().session ? undefined : NotificationService.explainFailure(error);
        this.patch({ isLoading: false, failure });
        if (!isConnectionLost(error)) this.endMarking(marked);
        throw error;
      }
    }
    if (!isLatest()) await this.latestLoad;
  }

  private endMarking(positions: number[]): void {
    if (!positions.length) return;
    this.marked = this.marked.filter((position) => !positions.includes(position));
    this.patch({ marking: this.getCurrent().marking.filter((position) => !positions.includes(position)) });
  }
}
