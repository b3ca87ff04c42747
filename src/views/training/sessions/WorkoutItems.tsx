import { useDeferredValue } from 'react';

import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { Skeleton } from '@/components/status/Skeleton';
import type { WorkoutItem } from '@/services/domain/workouts';
import {
  WorkoutItemListItem,
  type WorkoutItemListItemProps,
} from '@/views/training/editor/WorkoutItemListItem';

interface WorkoutItemsProps extends Pick<WorkoutItemListItemProps, 'showWorkloadsPreview' | 'onSelected'> {
  /** None while they are on their way. */
  items?: WorkoutItem[];
}

/** The exercises and groups of a workout, for a screen that scrolls. */
export const WorkoutItems = ({ items, ...props }: WorkoutItemsProps) =>
  items ? (
    <LoadedItems items={items} {...props} />
  ) : (
    [0, 1].map((index) => <Skeleton key={index} height={112} />)
  );

/** As many as a large phone has room for. */
const FIRST_ITEMS = 5;

/** Those that are seen come in the next frame, the others behind them. */
function LoadedItems({ items, ...props }: WorkoutItemsProps & { items: WorkoutItem[] }) {
  const hasAll = useDeferredValue(true, false);
  return (hasAll ? items : items.slice(0, FIRST_ITEMS)).map((item) => (
    <ErrorBoundary key={item.id} record={item}>
      <WorkoutItemListItem workoutItem={item} {...props} />
    </ErrorBoundary>
  ));
}
