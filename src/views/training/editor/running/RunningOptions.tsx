/*
 * Offers up to two things beside the main buttons: adding an exercise to the workout, and editing
 * the one on screen for the next time. The page and `isInGroup` decide which of them are listed.
 * Each handler closes the sheet and then opens a modal, handing over ids and positions rather than
 * the exercise itself.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import SquarePlus from 'lucide-react-native/icons/square-plus';

import { BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { texts } from '@/i18n/texts';
import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';

interface RunningOptionsProps {
  open: boolean;
  userId: string;
  params: MainRoutes['editWorkoutItems'];
  session: WorkoutSession;
  /** The one on screen, where there is one. */
  page?: WorkoutItem;
  /** The pages are those of a group, to which nothing is added. */
  isInGroup: boolean;
  submitting: boolean;
  onClose: () => void;
}

/** What else can be done while a workout runs. */
export function RunningOptions({
  open,
  userId,
  params: { workloadType, expertiseLevel },
  session,
  page,
  isInGroup,
  submitting,
  onClose,
}: RunningOptionsProps) {
  // Undefined without a page, for a group as a whole and for an exercise that was added to this
  // workout; the second option is then left out.
  const [exercise] = page && !page.group && !page.added ? page.physicalActivities : [];
  const addExercise = () => {
    onClose();
    // The position is worked out from the whole session, not from the page on screen.
    NavigationService.goToAddExerciseModal({
      userId,
      position: getWorkoutSessionPhysicalActivityToAddPosition(session),
      addToInProgressWorkout: true,
      idCr: session.idCr,
      workloadType,
      expertiseLevel,
    });
  };
  const editForNextWorkout = ({ id, position }: PhysicalActivity) => {
    onClose();
    // Names the session by its `id` alone, whereas adding also passes the `idCr` of the one that
    // runs.
    NavigationService.goToUpdatePhysicalActivityWorkloadsModal({
      userId,
      workoutSessionId: session.id,
      physicalActivityId: id,
      position,
    });
  };
  // A single exercise of the plan gets both options, a group's page among the session's items only
  // the first. An added exercise within a group would get none, which is why `RunningWorkoutItems`
  // hides the menu button there.
  return (
    <BottomModalOptions
      open={open}
      submitting={submitting}
      onClose={onClose}
      options={[
        ...(isInGroup
          ? []
          : [{ id: 'addexercise', Icon: SquarePlus, title: t(texts.addExercise), handler: addExercise }]),
        ...(exercise
          ? [
              {
                id: 'editfornextworkout',
                Icon: Pencil,
                title: t(texts.editForNextWorkout),
                handler: () => editForNextWorkout(exercise),
              },
            ]
          : []),
      ]}
    />
  );
}
