import Bars from 'lucide-react-native/icons/chart-no-axes-column-increasing';
import Check from 'lucide-react-native/icons/check';

import { Button, type ButtonProps } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Spacing } from '@/components/theme/Spacing';
import { texts } from '@/i18n/texts';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { getPhysicalActivityDefaultTimerDuration } from '@/services/training/timers';

import { WorkoutTimer } from '../widgets/WorkoutTimer';

interface RunningActionsProps {
  session: WorkoutSession;
  page: WorkoutItem;
  action: 'mark' | 'next';
  /** Off for those who may only look: they have the timer. */
  editable: boolean;
  submitting: boolean;
  /** Results of the page are on their way. */
  disabled: boolean;
  onMark: () => void;
  onNext?: () => void;
  /** Where it can be said here how hard the exercise was. */
  onRateEffort?: () => void;
}

/** The main buttons of a running workout, with the timer beside them. */
export function RunningActions({
  session,
  page,
  action,
  editable,
  submitting,
  disabled,
  onMark,
  onNext,
  onRateEffort,
}: RunningActionsProps) {
  const main: ButtonProps =
    action === 'mark'
      ? { text: t(texts.markAsCompleted), Icon: Check, submitting, disabled, onPress: onMark }
      : { text: t(texts.nextExercise), onPress: onNext };
  return (
    <>
      {editable && (
        <>
          <Button {...main} variant="contained" color="primary" style={LayoutStyles.fullflex} />
          <Spacing size={2} horizontal />
        </>
      )}
      {editable && action === 'next' && onRateEffort && (
        <>
          <IconButton
            Icon={Bars}
            accessibilityLabel={t(texts.rateOfPerceivedExertion)}
            size="m"
            color="secondary"
            onPress={onRateEffort}
          />
          <Spacing size={2} horizontal />
        </>
      )}
      <WorkoutTimer
        // The same session may be trained again, with rests of its own
        workoutSessionId={`${session.id} ${session.idCr}`}
        defaultDuration={
          page.group ? undefined : getPhysicalActivityDefaultTimerDuration(page.physicalActivities[0])
        }
      />
    </>
  );
}
