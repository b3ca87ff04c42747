import { type ReactElement, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { FlatList, Platform, StyleSheet, View } from 'react-native';

import { type CalendarItem, eventTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';

import { CircularLoader } from '../CircularLoader';
import { RefreshControl } from '../RefreshControl';
import { Colors } from '../theme/Colors';
import { CommonStyles } from '../theme/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Text } from '../theme/Text';
import { ClassListItem } from './ClassListItem';
import { TaskListItem, type TaskListItemProps } from './TaskListItem';

export interface TaskListHandle {
  /** Back to the first row; only a paged list scrolls by itself. */
  scrollToTop: () => void;
}

export interface TaskListProps extends Omit<TaskListItemProps, 'item'> {
  ref?: Ref<TaskListHandle>;
  /** Stays over the rows of a paged list. */
  header?: ReactElement | null;
  /** In the order to show; none after a failed load. */
  tasks?: CalendarItem[];
  loading?: boolean;
  /** Tells that something loads, or that there is nothing, instead of drawing nothing. */
  showIfEmpty?: boolean;
  /** Scrolls by itself and asks for more; otherwise the rows lie in the page of the owner. */
  paginated?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  fetchMore?: () => void;
  /** The first page of a paged list has arrived, or could not be had. */
  initialized?: boolean;
  loadingMore?: boolean;
  /** A row is being swiped: the list holds still. */
  isSwiping?: boolean;
  listEmptyComponent?: ReactElement | null;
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

/** The one list of activities. Its owner loads them and carries out what the rows report. */
export function TaskList({
  ref,
  header,
  tasks,
  loading = false,
  showIfEmpty = false,
  paginated = false,
  refreshing = false,
  onRefresh,
  fetchMore,
  initialized = false,
  loadingMore = false,
  isSwiping = false,
  listEmptyComponent,
  ...rowProps
}: TaskListProps) {
  const list = useRef<FlatList<CalendarItem>>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }));
  const callbacks = useStableCallbacks(rowProps);

  if (showIfEmpty && (loading || (paginated && !initialized))) {
    return (
      <View style={paginated ? CommonStyles.fullPageLoaderContainer : styles.loader}>
        <CircularLoader />
      </View>
    );
  }
  if (!tasks) return null;
  if (!paginated && !tasks.length) return showIfEmpty ? <NothingToday /> : null;

  const renderItem = ({ item }: { item: CalendarItem }) => {
    if (item.type === eventTypes.class) return <ClassListItem item={item} />;
    if (item.type === eventTypes.calendarEvent) return null;
    return <TaskListItem {...rowProps} {...callbacks} item={item} />;
  };

  if (!paginated) {
    return (
      <View>
        {header}
        {tasks.map((item) => (
          <View key={item.id}>{renderItem({ item })}</View>
        ))}
      </View>
    );
  }
  return (
    <View style={LayoutStyles.fullflex}>
      {header}
      <FlatList
        ref={list}
        data={tasks}
        keyExtractor={keyOf}
        renderItem={renderItem}
        scrollEnabled={!isSwiping}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
        onEndReached={fetchMore}
        {...rowByRow}
        ListEmptyComponent={listEmptyComponent}
        ListFooterComponent={loadingMore ? <MoreLoader /> : null}
        style={styles.list}
        contentContainerStyle={[styles.listContent, plainBlock]}
      />
    </View>
  );
}

/** Callbacks that stay the same while their owner's change, so that only changed rows are drawn anew. */
function useStableCallbacks(latest: Omit<TaskListItemProps, 'item'>) {
  const current = useRef(latest);
  useLayoutEffect(() => {
    current.current = latest;
  });
  const [callbacks] = useState((): Omit<TaskListItemProps, 'item' | 'editDeletionGoBackTo'> => ({
    onMarkTaskAsDone: (...change) => current.current.onMarkTaskAsDone(...change),
    onDeleteTask: (...task) => current.current.onDeleteTask(...task),
    onSwipeStart: () => current.current.onSwipeStart?.(),
    onSwipeRelease: () => current.current.onSwipeRelease?.(),
  }));
  return callbacks;
}

function NothingToday() {
  return (
    <View style={styles.nothing}>
      <Text style={CommonStyles.listEmptyTextEmphasis}>{I18nService.t('S437')}</Text>
      <Text style={CommonStyles.listEmptyTextSubTitle}>{I18nService.t('S366', '+')}</Text>
    </View>
  );
}

const MoreLoader = () => (
  <View style={styles.moreLoader}>
    <CircularLoader />
  </View>
);

const styles = StyleSheet.create({
  /** The page around it keeps its height while it loads. */
  loader: { alignItems: 'center', paddingTop: 16, paddingBottom: 600 },
  nothing: { alignItems: 'center', paddingHorizontal: 16, paddingVertical: 32 },
  moreLoader: { alignItems: 'center', padding: 16 },
  list: { flex: 1, backgroundColor: Colors.taskListBackground },
  listContent: { paddingTop: 8, paddingBottom: SafeAreaMetrics.safeAreaBottomHeight },
});
