import { AppState } from 'react-native';

import type { IdCr } from '@/services/domain/training';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { TrainingNotificationService } from '@/services/realtime/TrainingNotificationService';
import { whileUsed } from '@/services/whileUsed';

import type { OpenWorkout } from './OpenWorkout';

/** The live connection says by itself what was missed; where there is none, nobody waits for it longer than that. */
const PATIENCE_MS = 2000;

/** Loads a workout that a screen begins to show, and again whenever there may be news, until the last one has left. */
export function keepUpToDate(record: OpenWorkout): () => void {
  const { workout } = record;
  let patience: ReturnType<typeof setTimeout> | undefined;
  const refresh = () => {
    clearTimeout(patience);
    return record.readAgain();
  };
  const refreshIf = (isNews: boolean) => void (isNews && refresh());

  void refresh();
  const isRunning = 'running' in workout;
  const stopFollowing = EventAggregatorService.follow({
    // Also what the platform makes of a save: how long the session takes now
    userTrainingProgramUpdated: () => refreshIf('planned' in workout),
    performancesMissed: () => refreshIf(isRunning),
    userPhysicalActivityPerformed({ userId, idCr, position }) {
      const { session, hasEnded } = record.getCurrent();
      if (!isRunning || hasEnded || userId !== workout.userId || idCr !== session?.idCr) return;
      void showWhileLoading(record, idCr, position, refresh);
    },
  });
  let isAway = false;
  const appChanges = AppState.addEventListener('change', (state) => {
    if (state === 'active' && isAway) patience = setTimeout(() => refreshIf(isRunning), PATIENCE_MS);
    isAway = state !== 'active';
  });
  return () => {
    clearTimeout(patience);
    record.close();
    stopFollowing();
    appChanges.remove();
  };
}

async function showWhileLoading(
  record: OpenWorkout,
  idCr: IdCr,
  reportedPosition: number,
  load: () => Promise<void>,
) {
  const publish = EventAggregatorService.publishUserWorkoutSessionUpdatingWorkloads;
  const news = { idCr, position: reportedPosition };
  record.show({ reportedPosition });
  publish({ ...news, start: true });
  await load();
  record.show({ reportedPosition: undefined });
  publish({ ...news, start: false });
}

/** There is one live connection, for whichever workouts are on screen. */
export const followLiveTraining = whileUsed(() => {
  void TrainingNotificationService.connect();
  return () => void TrainingNotificationService.disconnect();
});
