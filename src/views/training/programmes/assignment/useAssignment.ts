/*
 * Both ways to assign, the whole plan or one of its programmes, run through the same `assign` and
 * differ only in what they send and in whether a programme is given. After the question about
 * replacing comes the level, for a single programme only, and then the sending, handed to
 * `whenSaved` together with `finish`. A ref keeps a second run out while one is under way, and
 * `assigned` tells the view which item is being worked on. A failure has the record read again
 * before the error goes on to `tryTo`.
 */
import { useRef, useState } from 'react';

import { biometricTypes } from '@/services/domain/biometrics';
import type { LibraryTrainingProgram, TrainingProgram } from '@/services/domain/trainingPrograms';
import { AnalyticsService, TrackingAssignProgramType } from '@/services/AnalyticsService';
import { texts } from '@/i18n/texts';
import { dateFormats, t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import type { RecordView } from '@/services/records/OpenRecord';
import { useTrying } from '@/services/records/useRunning';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenSaved } from '@/services/repository/whenSaved';
import { saveMeasurement } from '@/services/workouts/measurements';

import { askToUpdateLevel } from './askToUpdateLevel';
import { askForLevel, atLevelOf, isForAnotherLevel, type MemberPlan } from './memberPlan';

type Route = ScreenProps<MainRoutes, 'trainingprogramassign'>['route'];

export interface Assignment {
  /** The id of the plan or programme that is on its way to the member: one at a time. */
  assigned?: string;
  assignPlan: () => void;
  assignProgramme: (programme: LibraryTrainingProgram) => void;
}

/** Gives the member the plan, or one of its programmes, and goes back to where the library was opened. */
export function useAssignment({ key, params }: Route, record: RecordView<MemberPlan>): Assignment {
  const { trainingPlanId, userId } = params;
  const [assigned, setAssigned] = useState<string>();
  // A ref changes at once, whereas state shows only after the next render: two quick presses would
  // both find the state still unset.
  const isBusy = useRef(false);
  const [, tryTo] = useTrying();

  async function assign(send: () => Promise<unknown>, programme?: LibraryTrainingProgram) {
    const { data } = record;
    if (!data || isBusy.current) return;
    isBusy.current = true;
    const level = programme?.expertise?.expertiseLevelType;
    // How an assignment is recognised among the member's programmes: by the plan's name, and for a
    // single programme by its level too, as the programmes of one plan would otherwise look alike.
    const isThere = ({ name, expertiseLevel }: TrainingProgram) =>
      name === data.plan.displayName && (!programme || expertiseLevel?.type === level);
    try {
      // A no ends the run before anything is marked or sent; the `finally` still frees the lock.
      if (!(await data.replace.confirm())) return;
      setAssigned(programme?.id ?? trainingPlanId);
      // An error in here keeps the programme from being sent. Declining the new level doesn't: the
      // programme is then assigned with the level left as it is.
      if (programme) await adjustLevel(programme);
      await whenSaved(
        data.replace(() => ({ send, isThere })),
        finish,
      );
    } catch (error) {
      // A colleague may have been faster: then the next try asks before it takes the place of theirs
      void record.readAgain();
      throw error;
    } finally {
      isBusy.current = false;
      setAssigned(undefined);
    }
  }

  /** The member's level is asked for each time: an earlier try, or a colleague, may have changed it. */
  async function adjustLevel({ expertise }: LibraryTrainingProgram) {
    const present = await beforeSaving(askForLevel(userId));
    const level = atLevelOf(expertise, present);
    // With a member at 1 and a programme whose level counts as 3, the user is asked, and 3 is
    // saved after a yes. At equal levels there is no question.
    if (!isForAnotherLevel(expertise, present) || !(await askToUpdateLevel(present, level))) return;
    const { measureDescriptorId = '', value } = level;
    const measurable = { ...level, measureDescriptorId, type: biometricTypes.trainingExpertise };
    await saveMeasurement(userId, measurable, Number(value), dateFormats.apiDateTime);
  }

  function finish() {
    AnalyticsService.trackAssignProgram(TrackingAssignProgramType.FromLibrary);
    NotificationService.showInfo(t(texts.programmeAssigned));
    // Once another screen lies on top, going back would close that one instead.
    if (!NavigationService.isOnTop(key)) return void record.readAgain();
    NavigationService.goBack();
    // Has to follow the first step back, since only then can the library be the current view.
    if (NavigationService.isCurrentView('trainingprogramlibrary')) NavigationService.goBack();
  }

  return {
    assigned,
    assignPlan: () =>
      tryTo(() =>
        assign(async () =>
          requireData(await RepositoryService.assignLibraryTrainingPlan(userId, trainingPlanId)),
        ),
      ),
    assignProgramme: (programme) =>
      tryTo(() =>
        assign(
          async () => requireData(await RepositoryService.assignTrainingProgram(userId, programme.id)),
          programme,
        ),
      ),
  };
}
