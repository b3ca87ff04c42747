/*
 * Draws one activity card in a swipeable row and turns taps, swipes and the delete action of
 * screen readers into calls to its owner. The values worked out before the markup feed both the
 * visible text and the spoken label, so the two stay in step. Nothing about the activity is kept
 * here: a tap on the tick reports the wanted state, and the mark changes once a new item arrives.
 * Because of memo that item must be a new object, as a change inside the old one draws nothing.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import type { DeleteTask, MarkTaskAsDone } from '@/services/agenda/activityActions';
import { activityKinds } from '@/services/agenda/activityKinds';
import { DateUtils } from '@/services/DateUtils';
import { type CalendarItem, defaultActivityColor, type OnDeleteGoBackToView } from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { ButtonBase } from '../buttons/ButtonBase';
import { DoneMark } from '../status/DoneMark';
import { SwipeableRow } from '../lists/SwipeableRow';
import { color as colorAt } from '../theme/color';
import { Colors } from '../theme/older/Colors';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';
import { ActivityPeople } from './ActivityPeople';
import { ActivityTopLine, FullTag } from './ActivityTopLine';
import { getEnrolledInTask, getTimes, isFull } from './activityTexts';
import { cardStyles } from './cardStyles';

/**
 * Props the component does not name itself end up in its rest object and go to SwipeableRow, so a
 * new prop has to be picked out there first.
 */
export interface TaskListItemProps {
  item: CalendarItem;
  /**
   * Gets the state wanted after the tap, so true for an activity that is still open, and the
   * item's users as they came, possibly undefined.
   */
  onMarkTaskAsDone: MarkTaskAsDone;
  onDeleteTask: DeleteTask;
  onSwipeStart?: () => void;
  onSwipeRelease?: () => void;
  /** The list of one contact's activities: it says on which day, and not with whom. */
  isForSingleContact?: boolean;
  /** The list of all activities: it says on which day. */
  isForCalendar?: boolean;
  editDeletionGoBackTo: OnDeleteGoBackToView;
}

/** One task or booked service. It only reports what is tapped: its owner hands it the new state. */
export const TaskListItem = memo(function TaskListItem({
  item,
  onMarkTaskAsDone,
  onDeleteTask,
  isForSingleContact = false,
  isForCalendar = false,
  editDeletionGoBackTo,
  ...swipe
}: TaskListItemProps) {
  const { id, type, name, date, done = false, isMultiUserTask, users = [] } = item;
  const color = item.color === defaultActivityColor ? Colors.task : item.color || defaultActivityColor;

  // A count of 0 days is not overdue.
  const isOverdue = useNow(() => DateUtils.countDays(date, new Date()) > 0);
  const showsDate = isForSingleContact || isForCalendar || isOverdue;
  // Being done takes away the red in a single contact's list; elsewhere an overdue activity stays
  // red even when ticked.
  const isRed = isOverdue && !(isForSingleContact && done);
  // An overdue activity shows its date in place of its times, even in a list without dates.
  // Otherwise 09:00 and 10:00 give "09:00 - 10:00", and a missing start or end gives the all-day
  // text.
  const when = showsDate
    ? I18nService.formatDate(date, dateFormats.dateWithMonthNameShort)
    : (getTimes(item) ?? t(texts.allDay));
  const isFullTask = !!isMultiUserTask && isFull(item);
  // A single contact's list has the date in "when", so the times need their own place and cannot
  // appear twice.
  const timesBesideDate = isForSingleContact ? getTimes(item) : undefined;
  // A shared activity shows its count, such as "3/10 enrolled"; any other shows its first user, or
  // nothing when there are no users.
  const people = isMultiUserTask ? getEnrolledInTask(item) : isForSingleContact ? undefined : users[0]?.name;

  // Serves the swipe button and the accessibility action alike. It does not look at the action's
  // name, so a second action would delete too.
  const remove = () => onDeleteTask(id, isMultiUserTask);
  const open = () => activityKinds[type].open(item, editDeletionGoBackTo);

  return (
    <SwipeableRow
      {...swipe}
      removeLabel={`${t(texts.delete)}: ${name}`}
      onRemove={remove}
      style={cardStyles.frame}
    >
      <ButtonBase
        accessibilityLabel={[when, timesBesideDate, name, people, item.liveEvent && t(texts.liveStream)]
          .filter(Boolean)
          .join(', ')}
        // Screen readers of phones pass by the button that only a swipe brings into view
        accessibilityActions={[{ name: 'delete', label: t(texts.delete) }]}
        onAccessibilityAction={remove}
        onPress={open}
        style={[
          cardStyles.card,
          styles.card,
          { borderLeftColor: color, backgroundColor: colorAt(color, 0.3) },
        ]}
      >
        <ActivityTopLine
          when={when}
          whenColor={isRed ? Colors.alert : Theme.text.primary}
          times={timesBesideDate}
          isFull={isFullTask && !isForSingleContact}
          isLive={item.liveEvent}
          liveColor={color}
        />
        <Typography variant="titleblackxs" numberOfLines={2} style={done && styles.doneName}>
          {name}
        </Typography>
        <View style={styles.people}>
          {!isForSingleContact && users.length > 0 && <ActivityPeople users={users} />}
          {!!people && (
            <Typography variant="caption" numberOfLines={2} style={styles.peopleText}>
              {people}
            </Typography>
          )}
          {isFullTask && isForSingleContact && <FullTag />}
        </View>
      </ButtonBase>
      <ButtonBase
        role="checkbox"
        aria-checked={done}
        accessibilityLabel={`${t(texts.doneActivities)}: ${name}`}
        disableOverlay
        onPress={() => onMarkTaskAsDone(id, !done, isMultiUserTask, type, date, item.users)}
        style={styles.tick}
      >
        <DoneMark done={done} />
      </ButtonBase>
    </SwipeableRow>
  );
});

/**
 * Both the card's left padding and the tick's width: with the border of 4, the tick covers 4 to 52
 * and the text starts at 52.
 */
const TICK_WIDTH = 48;

const styles = StyleSheet.create({
  card: { paddingLeft: TICK_WIDTH },
  tick: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: cardStyles.card.borderLeftWidth,
    width: TICK_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  doneName: { textDecorationLine: 'line-through' },
  people: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 6 },
  peopleText: { flexShrink: 1 },
});
