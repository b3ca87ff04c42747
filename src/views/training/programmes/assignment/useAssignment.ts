import { useRef, useState } from 'react';

import { biometricTypes } from '@/services/domain/biometrics';
import type { LibraryTrainingProgram } from '@/services/domain/trainingPrograms';
import { AnalyticsService, TrackingAssignProgramType } from '@/services/AnalyticsService';
import { texts } from '@/i18n/texts';
import { dateFormats, t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown } from '@/services/PlatformError';
import type { RecordView } from '@/services/records/OpenRecord';
import { useTrying } from '@/services/records/useRunning';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { saveMeasurement } from '@/services/workouts/measurements';

import { askToOverwrite, askToUpdateLevel } from './questions';
import { atLevelOf, isForAnotherLevel, type MemberPlan } from './memberPlan';

type Route = ScreenProps<MainRoutes, 'trainingprogramassign'>['route'];

export interface Assignment {
  /** The id of the plan or programme that is on its way to the member: one at a time. */
  assigned?: string;
  assignPlan: () => void;
  assignProgramme: (programme: LibraryTrainingProgram) => void;
}

/** Gives the member the plan, or one of its programmes, and goes back to where the library was opened. */
export function useAssignment({ key, params }: Route, record: RecordView<MemberPlan>): Assignment {
  const { trainingPlanId, userId, showOverwriteWarning } = params;
  const [assigned, setAssigned] = useState<string>();
  const isBusy = useRef(false);
  /** What was asked for by a try whose answer got lost. */
  const lost = useRef<string>(undefined);
  const [, tryTo] = useTrying();

  async function assign(send: () => Promise<unknown>, programme?: LibraryTrainingProgram) {
    const { data } = record;
    if (!data || isBusy.current) return;
    isBusy.current = true;
    const asked = programme?.id ?? trainingPlanId;
    try {
      const isOverwriting = showOverwriteWarning || data.hasProgramme || (lost.current ?? asked) !== asked;
      if (isOverwriting && !(await askToOverwrite())) return;
      const { expertise } = programme ?? {};
      const level = atLevelOf(expertise, data.level);
      const isNewLevel =
        !!programme &&
        isForAnotherLevel(expertise, data.level) &&
        (await askToUpdateLevel(data.level, level));

      setAssigned(asked);
      if (isNewLevel) await saveLevel(level);
      await data.replace(asked, send);
      AnalyticsService.trackAssignProgram(TrackingAssignProgramType.FromLibrary);
      NotificationService.showInfo(t(texts.programmeAssigned));
      leave();
    } catch (error) {
      // A colleague may have been faster: then the next try asks before it takes the place of theirs
      if (isOutcomeUnknown(error)) lost.current = asked;
      else void record.readAgain();
      throw error;
    } finally {
      isBusy.current = false;
      setAssigned(undefined);
    }
  }

  async function saveLevel(level: MemberPlan['level']) {
    const { measureDescriptorId = '', value } = level;
    const measurable = { ...level, measureDescriptorId, type: biometricTypes.trainingExpertise };
    await saveMeasurement(userId, measurable, Number(value), dateFormats.apiDateTime);
    record.update((data) => ({ ...data, level }));
  }

  function leave() {
    if (!NavigationService.isOnTop(key)) return void record.readAgain();
    NavigationService.goBack();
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
