import { useState } from 'react';

import { biometricTypes } from '@/services/domain/biometrics';
import type { InProgressWorkout } from '@/services/domain/training';
import type { TrainingProgramSummary } from '@/services/domain/trainingPrograms';
import type { WorkoutSession } from '@/services/domain/workouts';
import type { RecordView } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';

import { useUserRecord } from './useUserRecord';

type ExpertiseLevel = InProgressWorkout['expertiseLevel'];
const AVERAGE_EXPERTISE = 2;

export interface Training {
  /** Loaded without a summary: the contact has no programme. */
  program: RecordView<{ trainingProgramSummary?: TrainingProgramSummary }>;
  /** The programme on screen has been replaced. */
  isOutdated: boolean;
  /** Loaded without a workout: none runs. */
  running: RecordView<{ workout?: WorkoutSession }>;
  expertiseLevel: ExpertiseLevel;
  reload: () => void;
}

async function loadProgram(userId: string) {
  return dataOf(await RepositoryService.getUserTrainingProgramSummary(userId)) ?? {};
}

const loadRunningWorkout = async (userId: string): Promise<{ workout?: WorkoutSession }> => ({
  workout: await askForRunningWorkout(userId, false),
});

async function loadExpertise(userId: string): Promise<{ level: ExpertiseLevel }> {
  const { trainingExpertise } = biometricTypes;
  const answer = dataOf(await RepositoryService.getLastBiometricMeasurements(userId, [trainingExpertise]));
  const measurement = answer?.lastMeasurements.find(({ type }) => type === trainingExpertise);
  return { level: (Number(measurement?.value) || AVERAGE_EXPERTISE) as ExpertiseLevel };
}

/** How the contact trains; without a user id nothing is asked. */
export function useTraining(userId: string | undefined): Training {
  const program = useUserRecord('training programme of', userId, loadProgram);
  const running = useUserRecord('running workout of', userId, loadRunningWorkout);
  const isFreeWorkout = !!running.data?.workout && !!program.data && !program.data.trainingProgramSummary;
  const expertise = useUserRecord('expertise of', isFreeWorkout ? userId : undefined, loadExpertise);
  const [isOutdated, setIsOutdated] = useState(false);

  useEvents({
    userTrainingProgramUpdated() {
      if (!userId) return;
      setIsOutdated(true);
      void program.reload().finally(() => setIsOutdated(false));
    },
    userWorkoutSessionStarted: (workout) => {
      if (workout.userId === userId) void running.reload();
    },
    userWorkoutSessionClosed: (workout) => {
      if (workout.userId === userId) running.update(() => ({}));
    },
  });

  return {
    program,
    isOutdated,
    running,
    expertiseLevel: expertise.data?.level ?? AVERAGE_EXPERTISE,
    reload: () => {
      void program.reload();
      void running.reload();
    },
  };
}
