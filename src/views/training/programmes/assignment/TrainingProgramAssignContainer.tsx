/*
 * Loads a plan together with the member's data and hands it to the page, along with the state and
 * handlers of assigning. The favourite mark takes a different path: the heart toggles it in the
 * shared favourites, and the hook below brings the change back into the loaded record.
 */
import { useEffect } from 'react';

import { WhenLoaded } from '@/components/status/WhenLoaded';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';

import { favouritePlans } from '../planLibrary/plans';
import { loadMemberPlan, type MemberPlan } from './memberPlan';
import { TrainingProgramAssign } from './TrainingProgramAssign';
import { useAssignment } from './useAssignment';

/** A plan of the library for the member who may get it. */
export function TrainingProgramAssignContainer({ route }: ScreenProps<MainRoutes, 'trainingprogramassign'>) {
  const { trainingPlanId, userId, showOverwriteWarning = false } = route.params;
  // The key names both plan and member, so the same plan opened for another member is a record of
  // its own.
  const record = useRecord(
    `plan ${trainingPlanId} for ${userId}`,
    () => loadMemberPlan(trainingPlanId, userId, showOverwriteWarning),
    PAGE_AGE_MS,
  );
  const assignment = useAssignment(route, record);
  useFavouriteMarks(record.attempt);

  return (
    <WhenLoaded record={record}>
      {({ plan }) => (
        <TrainingProgramAssign
          plan={plan}
          refreshing={record.isLoading}
          onRefresh={() => void record.reload()}
          onToggleFavourite={() => favouritePlans.toggle(plan)}
          {...assignment}
        />
      )}
    </WhenLoaded>
  );
}

/** The plan's page shows the mark of the list below it, also while that is being saved. */
function useFavouriteMarks(
  attempt: (change: (data: MemberPlan) => MemberPlan, send: () => Promise<void>) => Promise<void>,
) {
  useEffect(
    () =>
      favouritePlans.saves.follow(({ apply, answer }) => {
        // The change is written for lists of plans, so the plan goes in as a list of one. Only its
        // mark is taken over; if the list comes back empty, the plan keeps its present one.
        const mark = ({ plan, ...data }: MemberPlan) => {
          const [{ isFavorite } = plan] = apply([plan]);
          return { ...data, plan: { ...plan, isFavorite } };
        };
        // The save is already under way, so its answer is passed on and nothing is sent twice.
        return attempt(mark, () => answer);
      }),
    [attempt],
  );
}
