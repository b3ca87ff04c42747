/*
 * Draws a session as a card in a swipe frame: its name, a tag while it runs, and for planned
 * sessions the number of exercises, the duration and the last start. Two optional handlers decide
 * what can be done with it. With `onSelected` the card is a button with a chevron, without it a
 * plain view; `onDelete` puts a button behind the swipe, except while the session is in progress.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import TimerIcon from 'lucide-react-native/icons/timer';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { SwipeFrame } from '@/components/lists/SwipeFrame';
import { Tag, TagSizes } from '@/components/status/Tag';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

export interface ContactTrainingProgramWorkoutSessionItemProps {
  workoutSession: WorkoutSession;
  /** When it was last started. */
  startDate?: Date;
  /**
   * Left out where the session cannot be opened.
   */
  onSelected?: () => void;
  /** Behind a swipe. What it is given closes the row again. */
  onDelete?: (close: () => void) => void;
}

/** One session of a programme, or the one that runs beside it. */
export function ContactTrainingProgramWorkoutSessionItem({
  workoutSession,
  startDate,
  onSelected,
  onDelete,
}: ContactTrainingProgramWorkoutSessionItemProps) {
  // A session without a count or duration shows zeros instead of "undefined".
  const { name, type, inProgress, physicalActivitiesCount = 0, duration = 0 } = workoutSession;
  // Built once, because it goes either into the button or into the plain view. A planned session
  // that was never started gets a single space in place of the date, so that its card is as high
  // as the others.
  const content = (
    <>
      <View style={styles.texts}>
        <View style={styles.top}>
          <Typography variant="titleblacks" numberOfLines={2} style={styles.name}>
            {name}
          </Typography>
          {inProgress && <Tag text={t(texts.inProgress)} Icon={TimerIcon} color="primary" />}
        </View>
        {type !== WorkoutSessionType.Free && (
          <>
            <Typography variant="subtitlem" style={severalLines}>
              {`${getExerciseCount(physicalActivitiesCount)} • ${duration} ${t(texts.min)}`}
            </Typography>
            <Typography variant="caption" color="textSecondary">
              {startDate
                ? t(
                    texts.lastPerformedOn,
                    I18nService.formatDate(startDate, dateFormats.dateWithMonthNameShort),
                  )
                : ' '}
            </Typography>
          </>
        )}
      </View>
      {onSelected && <ChevronRight size={24} color={Theme.text.primary} />}
    </>
  );

  // A running session gets an empty list, so there is nothing to delete it with. The label carries
  // the name, as in "Delete: Upper body", which tells the rows apart for a screen reader.
  return (
    <SwipeFrame
      buttonWidth={64}
      buttons={
        onDelete && !inProgress
          ? [
              {
                accessibilityLabel: `${t(texts.delete)}: ${name}`,
                face: <Trash2 size={24} color={Theme.error.main} />,
                onPress: onDelete,
              },
            ]
          : []
      }
      style={LayoutStyles.roundedLarge}
    >
      {onSelected ? (
        <ButtonBase disableScale style={styles.card} onPress={onSelected}>
          {content}
        </ButtonBase>
      ) : (
        <View style={styles.card}>{content}</View>
      )}
    </SwipeFrame>
  );
}

/**
 * Only 1 has a text of its own; 0 goes with the plural.
 */
const getExerciseCount = (count: number) =>
  count === 1 ? t(texts.oneExercise) : t(texts.exerciseCount, count);

/**
 * The name grows into the free width and so pushes the tag to the right edge.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 16,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  texts: { flex: 1, gap: 8 },
  /** As high without the tag, which goes below a long name. */
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: TagSizes.s.height },
  name: { flexGrow: 1, flexShrink: 1 },
});
