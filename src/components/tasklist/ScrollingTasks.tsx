/*
 * Connects a list of tasks to the app's long list: pulling down refreshes it, nearing the end asks
 * for more, and a TaskRow draws each task. It holds no state; the loading flags, the swipe flag
 * and the handlers come from the parent. Whatever the list doesn't use itself is handed on to the
 * rows.
 */
import type { ReactElement, Ref } from 'react';
import { type FlatList, StyleSheet } from 'react-native';

import type { CalendarItem } from '@/services/domain/tasks';

import type { ListEndProps } from '../lists/ListEnd';
import { LongList } from '../lists/LongList';
import { RefreshControl } from '../lists/RefreshControl';
import { Colors } from '../theme/older/Colors';
import { SafeAreaMetrics } from '../theme/metrics';
import type { TaskListItemProps } from './TaskListItem';
import { TaskRow } from './TaskRow';

export interface ScrollingTasksProps extends Omit<TaskListItemProps, 'item'>, ListEndProps {
  ref: Ref<FlatList<CalendarItem>>;
  tasks: CalendarItem[];
  refreshing: boolean;
  onRefresh?: () => void;
  fetchMore?: () => void;
  /** A row is being swiped: the list holds still. */
  isSwiping: boolean;
  listEmptyComponent?: ReactElement | null;
}

/**
 * Ids have to be unique within the list, as they are the keys of its rows.
 */
const keyOf = ({ id }: CalendarItem) => id;

/** The rows of a paged list. */
export function ScrollingTasks({
  ref,
  tasks,
  refreshing,
  onRefresh,
  fetchMore,
  loadingMore,
  retryMore,
  isSwiping,
  listEmptyComponent,
  ...rowProps
}: ScrollingTasksProps) {
  // A prop added for the list alone must also be taken out of rowProps above, or it reaches every
  // row. The item is set after the spread.
  return (
    <LongList
      ref={ref}
      data={tasks}
      keyExtractor={keyOf}
      renderItem={({ item }) => <TaskRow {...rowProps} item={item} />}
      scrollEnabled={!isSwiping}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      onEndReached={fetchMore}
      loadingMore={loadingMore}
      retryMore={retryMore}
      ListEmptyComponent={listEmptyComponent}
      style={styles.list}
      contentContainerStyle={styles.listContent}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.taskListBackground },
  listContent: { paddingTop: 8, paddingBottom: SafeAreaMetrics.safeAreaBottomHeight },
});
