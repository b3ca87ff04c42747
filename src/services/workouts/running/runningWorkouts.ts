import type { InProgressWorkout } from '@/services/domain/training';
import { permissions } from '@/services/domain/staff';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession } from '@/services/repository/savesInTurn';
import { Store, useStore } from '@/services/Store';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';

/** The workouts that this phone has started in the facility, as far as they still run. The phone keeps a record of each. */
class RunningWorkouts extends Store<InProgressWorkout[]> {
  /** How often each member's workout was started or closed: an answer that was asked for before says nothing of it. */
  private readonly moves = new Map<string, number>();

  async add(workout: InProgressWorkout): Promise<void> {
    this.move(workout.userId);
    await RepositoryService.setInProgressUserWorkout(workout);
    await this.read();
  }

  async remove(userId: string): Promise<void> {
    this.move(userId);
    this.set(this.getCurrent().filter((workout) => workout.userId !== userId));
    await RepositoryService.deleteInProgressUserWorkout(userId);
    await this.read();
  }

  /** Shows what the phone knows, then what the platform says of it. Only an answer changes the records. */
  async check(): Promise<void> {
    await this.read();
    const requireSession = holdSession();
    const checkOne = async ({ userId }: InProgressWorkout) => {
      const moves = this.moves.get(userId);
      const running = await askForRunningWorkout(userId, false);
      requireSession();
      if (moves !== this.moves.get(userId)) return;
      await RepositoryService.changeInProgressUserWorkout(
        userId,
        (workout) => running && { ...workout, workoutName: running.name },
      );
    };
    await Promise.allSettled(this.getCurrent().map(checkOne));
    await this.read();
  }

  /** They belong to who has signed out. */
  clear(): void {
    this.set([]);
  }

  private move(userId: string): void {
    this.moves.set(userId, (this.moves.get(userId) ?? 0) + 1);
  }

  private async read(): Promise<void> {
    const requireSession = holdSession();
    const workouts = await RepositoryService.getInProgressWorkoutsData();
    requireSession();
    // A colleague may have started them on this phone
    const mayView = RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserTraningProgram);
    this.set((mayView && workouts) || []);
  }
}

export const runningWorkouts = new RunningWorkouts([]);

/** The members whose workouts this phone has started in this facility, as far as they still run. */
export const useRunningWorkouts = (): InProgressWorkout[] => useStore(runningWorkouts);

/** Keeps them up to date while somebody is signed in to a facility. */
export function followRunningWorkouts(): () => void {
  const check = () => void runningWorkouts.check().catch(LoggingService.error);
  check();
  const stop = EventAggregatorService.follow({
    userAuthenticatedInFacility: check,
    userWorkoutSessionStarted: check,
    userWorkoutSessionClosed: ({ userId }) => void runningWorkouts.remove(userId).catch(LoggingService.error),
  });
  return () => {
    stop();
    runningWorkouts.clear();
  };
}
