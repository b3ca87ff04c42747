import { memo, type ReactElement, type Ref, useDeferredValue } from 'react';
import { FlatList, Platform, StyleSheet, View } from 'react-native';

import type { CalendarItem } from '@/services/domain/tasks';

import { CircularLoader } from '../status/CircularLoader';
import { RefreshControl } from '../lists/RefreshControl';
import { Colors } from '../theme/Colors';
import { SafeAreaMetrics } from '../theme/metrics';
import type { TaskListItemProps } from './TaskListItem';
import { TaskRow } from './TaskRow';

export interface ScrollingTasksProps extends Omit<TaskListItemProps, 'item'> {
  ref: Ref<FlatList<CalendarItem>>;
  tasks: CalendarItem[];
  refreshing: boolean;
  onRefresh: () => void;
  fetchMore: () => void;
  loadingMore: boolean;
  /** A row is being swiped: the list holds still. */
  isSwiping: boolean;
  listEmptyComponent?: ReactElement | null;
}

/** The rows of a paged list. Those of a new page are drawn between the frames of a list that scrolls. */
export function ScrollingTasks({ tasks, loadingMore, ...rest }: ScrollingTasksProps) {
  return <Rows {...rest} tasks={useDeferredValue(tasks)} loadingMore={useDeferredValue(loadingMore)} />;
}

const keyOf = ({ id }: CalendarItem) => id;

/** New rows come one a frame, so that scrolling never waits for several of them. */
const rowByRow = {
  initialNumToRender: 8,
  maxToRenderPerBatch: 1,
  updateCellsBatchingPeriod: 16,
  windowSize: 5,
};

/** Browsers lay out all rows of a flexible column anew whenever one comes or goes, but not those of a plain block. */
const plainBlock = Platform.OS === 'web' && ({ display: 'block' } as object);

const Rows = memo(function Rows({
  ref,
  tasks,
  refreshing,
  onRefresh,
  fetchMore,
  loadingMore,
  isSwiping,
  listEmptyComponent,
  ...rowProps
}: ScrollingTasksProps) {
  return (
    <FlatList
      ref={ref}
      data={tasks}
      keyExtractor={keyOf}
      renderItem={({ item }) => <TaskRow {...rowProps} item={item} />}
      scrollEnabled={!isSwiping}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      onEndReached={fetchMore}
      {...rowByRow}
      ListEmptyComponent={listEmptyComponent}
      ListFooterComponent={loadingMore ? <MoreLoader /> : null}
      style={styles.list}
      contentContainerStyle={[styles.listContent, plainBlock]}
    />
  );
});

const MoreLoader = () => (
  <View style={styles.moreLoader}>
    <CircularLoader />
  </View>
);

const styles = StyleSheet.create({
  moreLoader: { alignItems: 'center', padding: 16 },
  list: { flex: 1, backgroundColor: Colors.taskListBackground },
  listContent: { paddingTop: 8, paddingBottom: SafeAreaMetrics.safeAreaBottomHeight },
});
