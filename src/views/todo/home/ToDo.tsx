/*
 * Lays out the home tab: a header that stays put and, below it, a scrolling page with the contacts
 * band and two task lists. It holds no state; flags decide which sections are mounted, and both
 * lists get the same preference and swipe callbacks. A swipe on a row is reported upwards through
 * these callbacks and comes back as isSwiping, which locks the scrolling until the release.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { TaskListContainer, type TaskListContainerProps } from './TaskListContainer';
import { ToDoHeader, type ToDoHeaderProps } from './ToDoHeader';
import { WhosInContainer } from './WhosInContainer';

export interface ToDoProps
  extends ToDoHeaderProps, Pick<TaskListContainerProps, 'onSwipeStart' | 'onSwipeRelease'> {
  showTaskList: boolean;
  showWhosin: boolean;
  loadTodoAndClasses: TaskListContainerProps['fetchData'];
  loadExpiredTasks: TaskListContainerProps['fetchData'];
  refreshing: boolean;
  onRefresh: () => void;
  /** A row is being swiped: the page holds still. */
  isSwiping: boolean;
}

export function ToDo({
  showTaskList,
  showWhosin,
  loadTodoAndClasses,
  loadExpiredTasks,
  refreshing,
  onRefresh,
  isSwiping,
  onSwipeStart,
  onSwipeRelease,
  ...header
}: ToDoProps) {
  const { preference } = header;
  const sectionProps = { preference, onSwipeStart, onSwipeRelease };

  return (
    <View style={styles.page}>
      <ToDoHeader {...header} />
      <ScrollView
        style={LayoutStyles.fullflex}
        showsVerticalScrollIndicator={false}
        scrollEnabled={!isSwiping}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      >
        {showWhosin && <WhosInContainer preference={preference} />}
        {showTaskList && (
          <>
            <TaskListContainer
              {...sectionProps}
              title={t(texts.today)}
              fetchData={loadTodoAndClasses}
              showIfEmpty
              subscribeToTaskAdded
            />
            <TaskListContainer
              {...sectionProps}
              title={t(texts.expiredActivities)}
              fetchData={loadExpiredTasks}
            />
          </>
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.taskListBackground },
});
