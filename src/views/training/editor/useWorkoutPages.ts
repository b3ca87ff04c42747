import { useCallback, useMemo, useState } from 'react';

import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { useLatest } from '@/services/useLatest';

import { getPages } from './pages';

export interface ShownPages {
  pages: WorkoutItem[];
  /** The one on screen. */
  page: number;
  setPage: (page: number) => void;
  /** Whose exercises the pages are, unless they are the items of the session. */
  group?: WorkoutItem;
}

interface Place {
  initialIndex?: number;
  /** Of the group in the workout. */
  groupWorkoutItemIndex?: number;
}

/** Stays with what was chosen by its place, wherever that stands once others have come or gone before it. */
function usePlace(items: WorkoutItem[] = [], start: number) {
  const [chosen, choose] = useState<{ place: number; id?: string }>({ place: start });
  const isThere = items[chosen.place]?.id === chosen.id;
  const moved = isThere ? -1 : items.findIndex(({ id }) => id === chosen.id);
  const place = moved < 0 ? chosen.place : moved;
  if (!isThere && items[place]) choose({ place, id: items[place].id });
  const getItems = useLatest(items);
  const go = useCallback((next: number) => choose({ place: next, id: getItems()[next]?.id }), [getItems]);
  return [place, go] as const;
}

/** The pages of a workout, or of one of its groups, and the one that is shown. */
export function useWorkoutPages(
  session: WorkoutSession | undefined,
  { initialIndex = 0, groupWorkoutItemIndex = -1 }: Place,
  inProgress = false,
): ShownPages {
  const [groupPlace] = usePlace(session?.workoutItems, groupWorkoutItemIndex);
  const groupIndex = groupPlace < 0 ? undefined : groupPlace;
  const pages = useMemo(() => getPages(session, groupIndex, inProgress), [session, groupIndex, inProgress]);
  const [page, setPage] = usePlace(pages, initialIndex);
  return {
    pages,
    // What isn't loaded yet has no pages
    page: Math.max(0, Math.min(page, pages.length - 1)),
    setPage,
    group: groupIndex === undefined ? undefined : session?.workoutItems[groupIndex],
  };
}
