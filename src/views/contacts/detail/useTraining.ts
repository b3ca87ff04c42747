/*
 * Gathers what is shown of a contact's training: the programme summary, the workout in progress
 * and an expertise level. Programme and workout are read by user id; the last expertise
 * measurement is asked for once both have loaded and show a workout without a programme. News and
 * update events lead back to reading the programme again.
 */
import { biometricTypes } from '@/services/domain/biometrics';
import type { InProgressWorkout } from '@/services/domain/training';
import type { TrainingProgramSummary } from '@/services/domain/trainingPrograms';
import type { RecordView } from '@/services/records/OpenRecord';
import { useRunning } from '@/services/records/useRunning';
import { useUserRecord } from '@/services/records/useUserRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { useLastMeasurement } from '@/services/workouts/measurements';
import { type CurrentWorkout, useRunningWorkout } from '@/services/workouts/running/useRunningWorkout';
import { useTrainingNews } from '@/services/workouts/useTrainingNews';

type ExpertiseLevel = InProgressWorkout['expertiseLevel'];
/**
 * Stands in while no measurement is there, which includes contacts with a programme, for whom none
 * is asked.
 */
const AVERAGE_EXPERTISE = 2;

export interface Training {
  /** Loaded without a summary: the contact has no programme. */
  program: RecordView<{ trainingProgramSummary?: TrainingProgramSummary }>;
  /** The programme on screen has been replaced. */
  isOutdated: boolean;
  running: CurrentWorkout;
  expertiseLevel: ExpertiseLevel;
  reload: () => void;
}

async function loadProgram(userId: string) {
  // Without data the result is an empty object, not undefined: program.data is then truthy, which
  // tells a contact without a programme from one whose programme is still loading.
  return dataOf(await RepositoryService.getUserTrainingProgramSummary(userId)) ?? {};
}

/** How the contact trains; without a user id nothing is asked. */
export function useTraining(userId: string | undefined): Training {
  const program = useUserRecord('training programme of', userId, loadProgram);
  const running = useRunningWorkout(userId);
  const isFreeWorkout = !!running.data?.workout && !!program.data && !program.data.trainingProgramSummary;
  const expertise = useLastMeasurement(isFreeWorkout ? userId : undefined, biometricTypes.trainingExpertise);
  const [isOutdated, whileOutdated] = useRunning();

  useTrainingNews(userId, program.readAgain);
  useEvents({
    userTrainingProgramUpdated() {
      // The event's content is not looked at, so an update for another contact reloads this
      // programme too.
      if (userId) void whileOutdated(program.reload);
    },
  });

  return {
    program,
    isOutdated,
    running,
    expertiseLevel: (expertise.data?.value ?? AVERAGE_EXPERTISE) as ExpertiseLevel,
    reload: () => {
      void program.reload();
      void running.reload();
    },
  };
}
