/*
 * Shows the contact's programme, or a placeholder, a skeleton or a failure in its place, and below
 * it, for those who may manage, the button for a free workout. The programme and the running
 * workout are separate records, so each can load or fail without hiding the other. What the button
 * offers depends on both: whether a workout runs, and whether it belongs to a programme.
 */
import TimerIcon from 'lucide-react-native/icons/timer';
import { StyleSheet, View } from 'react-native';

import { Button, ButtonHeights } from '@/components/buttons/Button';
import { SectionFailure } from '@/components/status/SectionFailure';
import { Skeleton } from '@/components/status/Skeleton';
import { texts } from '@/i18n/texts';
import { WorkoutSessionType } from '@/services/domain/training';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { openRunningWorkout } from '@/services/workouts/running/openRunningWorkout';

import { Section } from './Section';
import { CARD_HEIGHT, NoTrainingProgram, TrainingProgramCard } from './TrainingProgramCard';
import type { Training } from './useTraining';

export interface TrainingProgramSectionProps {
  contactId: string;
  /** Known once the contact is. */
  userId?: string;
  training: Training;
  canManage: boolean;
}

/** The programme by which the contact trains, and the way into a workout. */
export function TrainingProgramSection(props: TrainingProgramSectionProps) {
  // Until the contact is known the id is an empty string, as FreeWorkout and the navigation are
  // given a string.
  const { contactId, userId = '', training, canManage } = props;
  const { program, isOutdated, running } = training;
  // An outdated programme counts as loading even if data or a failure is there. Otherwise the
  // skeleton stays only while there is neither.
  const isOnItsWay = isOutdated || (!program.data && program.failure === undefined);
  // Data without a summary means that the contact has no programme, which differs from data that
  // did not load.
  const summary = program.data?.trainingProgramSummary;
  return (
    <Section title={t(texts.trainingProgramme)}>
      {isOnItsWay ? (
        <View style={styles.inset}>
          <Skeleton height={CARD_HEIGHT} />
        </View>
      ) : !program.data ? (
        <SectionFailure record={program} />
      ) : (
        <View style={styles.inset}>
          {summary ? (
            <TrainingProgramCard
              program={summary}
              isInProgress={!!running.data?.workout}
              onPress={() => NavigationService.goToContactTrainingProgram({ userId, contactId })}
            />
          ) : (
            <NoTrainingProgram
              onAdd={
                canManage ? () => NavigationService.goToUserTrainingMandatoryData({ contactId }) : undefined
              }
            />
          )}
        </View>
      )}
      {canManage && !isOnItsWay && (
        <View style={styles.workout}>
          <FreeWorkout {...props} userId={userId} hasProgram={program.data && !!summary} />
        </View>
      )}
    </Section>
  );
}

interface FreeWorkoutProps extends TrainingProgramSectionProps {
  /**
   * Narrows the optional id of the section to one that is always given.
   */
  userId: string;
  /** None while nobody knows. */
  hasProgram?: boolean;
}

/** Starts one, or goes on with it. A workout of the programme is resumed from the programme. */
function FreeWorkout({ contactId, userId, training, hasProgram }: FreeWorkoutProps) {
  const { running, expertiseLevel } = training;
  // Without data nobody knows whether a workout is running, so no button is offered: a skeleton
  // while it loads, the failure once there is one.
  if (!running.data)
    return running.failure === undefined ? (
      <Skeleton height={ButtonHeights.m} style={styles.button} />
    ) : (
      <SectionFailure title={t(texts.workoutInProgress)} record={running} />
    );

  const { workout } = running.data;
  // A known answer decides: without a programme a running workout is free, with one it counts as
  // the programme's. Only when hasProgram is undefined, because the programme failed to load, does
  // the type of the workout decide. With no workout the result does not matter, as the next line
  // asks for one first.
  const isOfProgram = hasProgram ?? workout?.type !== WorkoutSessionType.Free;
  if (workout && !isOfProgram)
    return (
      <Button
        text={t(texts.resumeFreeWorkout)}
        Icon={TimerIcon}
        style={styles.button}
        onPress={() =>
          openRunningWorkout({ userId, contactId, expertiseLevel, hasTrainingProgram: hasProgram ?? true })
        }
      />
    );
  // Reached with no workout, or with one that counts as the programme's. The latter disables the
  // button, so no free workout is started beside it.
  return (
    <Button
      text={t(texts.startFreeWorkout)}
      disabled={!!workout}
      style={styles.button}
      onPress={() =>
        NavigationService.goToUserTrainingMandatoryData({
          contactId,
          goTo: 'contactDetailStartFreeWorkout',
          hasTrainingProgram: hasProgram,
        })
      }
    />
  );
}

/**
 * The button brings its own side margin, since the view around it sets only the space above.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: 16 },
  workout: { marginTop: 16 },
  button: { marginHorizontal: 16 },
});
