import TimerIcon from 'lucide-react-native/icons/timer';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { Skeleton } from '@/components/status/Skeleton';
import { texts } from '@/i18n/texts';
import { WorkloadType } from '@/services/domain/training';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { Section, SectionFailure } from './Section';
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
  const { contactId, userId = '', training, canManage } = props;
  const { program, isOutdated, runningWorkout } = training;
  const isOnItsWay = isOutdated || (!program.data && program.failure === undefined);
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
              isInProgress={!!runningWorkout}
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
      {canManage && !isOnItsWay && <FreeWorkoutButton {...props} userId={userId} hasProgram={!!summary} />}
    </Section>
  );
}

interface FreeWorkoutButtonProps extends TrainingProgramSectionProps {
  userId: string;
  hasProgram: boolean;
}

/** A workout of the programme is resumed from the programme. */
function FreeWorkoutButton({ contactId, userId, training, hasProgram }: FreeWorkoutButtonProps) {
  const canResume = !!training.runningWorkout && !hasProgram;
  const start = () =>
    NavigationService.goToUserTrainingMandatoryData({
      contactId,
      goTo: 'contactDetailStartFreeWorkout',
      hasTrainingProgram: hasProgram,
    });
  const resume = () =>
    NavigationService.goToContactWorkoutSession({
      userId,
      contactId,
      workloadType: WorkloadType.Absolute,
      expertiseLevel: training.expertiseLevel,
      hasTrainingProgram: false,
      inProgress: true,
    });
  return (
    <Button
      text={t(canResume ? texts.resumeFreeWorkout : texts.startFreeWorkout)}
      Icon={canResume ? TimerIcon : undefined}
      disabled={!!training.runningWorkout && hasProgram}
      style={styles.freeWorkout}
      onPress={canResume ? resume : start}
    />
  );
}

const styles = StyleSheet.create({
  inset: { paddingHorizontal: 16 },
  freeWorkout: { marginHorizontal: 16, marginTop: 16 },
});
