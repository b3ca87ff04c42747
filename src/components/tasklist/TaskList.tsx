import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { ListEndProps } from '../lists/ListEnd';
import { LongList } from '../lists/LongList';
import { RefreshControl } from '../lists/RefreshControl';
import { CircularLoader } from '../status/CircularLoader';
import { PageLoader } from '../status/PageLoader';
import { ErrorBoundary } from '../status/ErrorBoundary';
import { CommonStyles } from '../theme/older/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Text } from '../theme/Text';
import type { TaskListItemProps } from './TaskListItem';
import { TaskRow } from './TaskRow';

export interface TaskListHandle {
  /** Back to the first row; only a paged list scrolls by itself. */
  scrollToTop: () => void;
}

export interface TaskListProps extends Omit<TaskListItemProps, 'item'>, ListEndProps {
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
  /** A row is being swiped: the list holds still. */
  isSwiping?: boolean;
  listEmptyComponent?: ReactElement | null;
}

const keyOf = ({ id }: CalendarItem) => id;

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
  loadingMore,
  retryMore,
  isSwiping = false,
  listEmptyComponent,
  ...rowProps
}: TaskListProps) {
  const list = useRef<FlatList<CalendarItem>>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }));
  const { onMarkTaskAsDone, onDeleteTask, onSwipeStart, onSwipeRelease } = rowProps;
  // Only changed rows are drawn anew
  const callbacks = useSteadyActions({ onMarkTaskAsDone, onDeleteTask, onSwipeStart, onSwipeRelease });
  const drawRow = (item: CalendarItem) => <TaskRow {...rowProps} {...callbacks} item={item} />;

  if (showIfEmpty && (loading || (paginated && !initialized))) {
    return paginated ? (
      <PageLoader />
    ) : (
      <View style={styles.loader}>
        <CircularLoader />
      </View>
    );
  }
  if (!tasks) return null;
  if (!paginated && !tasks.length) return showIfEmpty ? <NothingToday /> : null;

  if (!paginated) {
    return (
      <View>
        {header}
        {tasks.map((item) => (
          <ErrorBoundary key={item.id} record={item}>
            {drawRow(item)}
          </ErrorBoundary>
        ))}
      </View>
    );
  }
  return (
    <View style={LayoutStyles.fullflex}>
      {header}
      <LongList
        ref={list}
        data={tasks}
        keyExtractor={keyOf}
        renderItem={({ item }) => drawRow(item)}
        scrollEnabled={!isSwiping}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
        onEndReached={fetchMore}
        loadingMore={loadingMore}
        retryMore={retryMore}
        ListEmptyComponent={listEmptyComponent}
        style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}
        contentContainerStyle={styles.listContent}
      />
    </View>
  );
}

function NothingToday() {
  return (
    <View style={styles.nothing}>
      <Text style={CommonStyles.listEmptyTextEmphasis}>{t(texts.noActivitiesToday)}</Text>
      <Text style={CommonStyles.listEmptyTextSubTitle}>{t(texts.tapToAdd, '+')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  listContent: { paddingTop: 8, paddingBottom: SafeAreaMetrics.safeAreaBottomHeight },
  /** The page around it keeps its height while it loads. */
  loader: { alignItems: 'center', paddingTop: 16, paddingBottom: 600 },
  nothing: { alignItems: 'center', paddingHorizontal: 16, paddingVertical: 32 },
});
