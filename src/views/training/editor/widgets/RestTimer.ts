import type { TimerData } from '@/services/domain/training';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Store } from '@/services/Store';

const NOTICE = 6000;

/** In whole seconds. The clock alone says it, so that it is right after any time in the background. */
export function getElapsed({ startTime, isPausedAtSeconds }: TimerData): number {
  return isPausedAtSeconds ?? Math.max(0, Math.floor((Date.now() - startTime.getTime()) / 1000));
}

const isOver = (run: TimerData) => getElapsed(run) >= run.duration;

interface RestTimerState {
  run?: TimerData;
  /** "Time's up" is on screen. */
  hasEnded: boolean;
}

/** The rest timer of one workout. Every screen of the workout shows the same run, and the phone keeps it. */
export class RestTimer extends Store<RestTimerState> {
  private notice?: ReturnType<typeof setTimeout>;

  constructor(private readonly workoutSessionId: string) {
    super({ hasEnded: false });
  }

  /** For a screen that comes to show it. Of a run that has ended while nobody looked nothing is said. */
  async takeUp(): Promise<void> {
    const { run } = this.getCurrent();
    const found = run ?? (await RepositoryService.getTimerData(this.workoutSessionId));
    if (!found || this.getCurrent().run !== run) return;
    if (isOver(found)) this.stop();
    else this.set({ run: found, hasEnded: false });
  }

  start(duration: number): void {
    this.keep({ startTime: new Date(), duration, isPausedAtSeconds: null });
  }

  pause(): void {
    const { run } = this.getCurrent();
    if (run) this.keep({ ...run, isPausedAtSeconds: getElapsed(run) });
  }

  resume(): void {
    const { run } = this.getCurrent();
    if (!run) return;
    const startTime = new Date(Date.now() - getElapsed(run) * 1000);
    this.keep({ ...run, startTime, isPausedAtSeconds: null });
  }

  /** Also takes the notice away that a run has ended. */
  stop(): void {
    this.end(false);
  }

  /** To be called at every second that is shown. */
  tick(): void {
    const { run } = this.getCurrent();
    if (!run || !isOver(run)) return;
    this.end(true);
    this.notice = setTimeout(() => this.stop(), NOTICE);
  }

  private keep(run: TimerData): void {
    clearTimeout(this.notice);
    this.set({ run, hasEnded: false });
    void RepositoryService.setTimerData(this.workoutSessionId, run);
  }

  private end(hasEnded: boolean): void {
    clearTimeout(this.notice);
    this.set({ hasEnded });
    void RepositoryService.deleteTimerData(this.workoutSessionId);
  }
}

const timers = new Map<string, RestTimer>();

export function getRestTimer(workoutSessionId: string): RestTimer {
  const timer = timers.get(workoutSessionId) ?? new RestTimer(workoutSessionId);
  timers.set(workoutSessionId, timer);
  return timer;
}
