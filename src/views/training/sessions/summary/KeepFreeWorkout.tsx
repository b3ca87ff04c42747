/*
 * Shows one button that keeps a finished workout, either by adding it to the user's existing
 * programme or by creating a programme from it. A record kept under the user's id decides which of
 * the two it is, and the hadProgramme prop stands in until that record has data. Both actions run
 * through tryTo, and the button shows as submitting while one runs or the record loads.
 */
import { Button } from '@/components/buttons/Button';
import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useRecord } from '@/services/records/useRecord';
import { useTrying } from '@/services/records/useRunning';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import {
  addWorkoutSessionToTrainingProgram,
  createTrainingProgramFromWorkoutSession,
} from '@/services/workouts/performedWorkouts';

interface KeepFreeWorkoutProps {
  userId: string;
  contactId?: string;
  session: WorkoutSession;
  /** When the workout began. */
  hadProgramme: boolean;
  /** Of the screen around the button. */
  routeKey: string;
}

async function askForProgramme(userId: string): Promise<{ exists: boolean }> {
  // An empty answer and an answer without a programme both count as none.
  const answer = dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, false, false, false));
  return { exists: !!answer?.trainingProgram };
}

/** Puts a free workout into the member's programme or, where there is none, begins a new one with it. */
export function KeepFreeWorkout({
  userId,
  contactId,
  session,
  hadProgramme,
  routeKey,
}: KeepFreeWorkoutProps) {
  const programme = useRecord(`programme of ${userId}`, () => askForProgramme(userId));
  const [isBusy, tryTo] = useTrying();
  // Only a missing answer falls back to the prop. A loaded false wins even if hadProgramme is
  // true, and the button then creates.
  const hasProgramme = programme.data?.exists ?? hadProgramme;

  async function save() {
    const isSaved = await addWorkoutSessionToTrainingProgram(userId, contactId, session);
    // Saving takes time, so the programme opens only if this screen is still on top; otherwise the
    // user would be pulled away from wherever they went.
    if (isSaved && contactId && NavigationService.isOnTop(routeKey))
      NavigationService.goToContactTrainingProgram({ userId, contactId });
  }

  // Asks again instead of trusting the loaded record, which may be old by now. If a programme has
  // turned up, the reload turns the button into the saving one and nothing is created.
  async function create() {
    // A new one would take the place of what a colleague has assigned meanwhile
    if ((await askForProgramme(userId)).exists) return programme.reload();
    NotificationService.showAlertPrompt(
      t(texts.createTrainingProgramme),
      t(texts.createProgrammeFromWorkout),
      t(texts.create),
      () => createTrainingProgramFromWorkoutSession(contactId, session),
    );
  }

  return (
    <Button
      text={t(hasProgramme ? texts.saveInProgramme : texts.createTrainingProgramme)}
      variant="contained"
      submitting={isBusy || programme.isLoading}
      onPress={() => void tryTo(hasProgramme ? save : create)}
    />
  );
}
