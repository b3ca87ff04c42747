import { Header } from '@/components/page/Header';
import { ComponentError } from '@/components/status/ComponentError';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { MainRoutes } from '@/services/navigation/routes';

import { PrescribedWorkoutItems } from './PrescribedWorkoutItems';
import { RunningWorkoutItems } from './running/RunningWorkoutItems';

interface EditWorkoutItemsProps {
  route: { key: string; params: MainRoutes['editWorkoutItemsGroup'] };
}

/** The workout editor: every item of a session has a page, and so has every exercise of a group that is opened. */
export function EditWorkoutItems({ route }: EditWorkoutItemsProps) {
  const { userId, workoutSessionId, inProgress } = route.params;
  if (userId && inProgress)
    return <RunningWorkoutItems params={route.params} userId={userId} routeKey={route.key} />;
  if (userId && workoutSessionId)
    return (
      <PrescribedWorkoutItems params={route.params} userId={userId} workoutSessionId={workoutSessionId} />
    );
  return (
    <>
      <Header showBackButton />
      <ComponentError text={t(texts.errorOccurredTryAgain)} />
    </>
  );
}
