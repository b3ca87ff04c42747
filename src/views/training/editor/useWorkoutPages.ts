import { useMemo, useState } from 'react';

import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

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

/** The pages of a workout, or of one of its groups, and the one that is shown. */
export function useWorkoutPages(
  session: WorkoutSession | undefined,
  { initialIndex = 0, groupWorkoutItemIndex: groupIndex }: Place,
  inProgress = false,
): ShownPages {
  const pages = useMemo(() => getPages(session, groupIndex, inProgress), [session, groupIndex, inProgress]);
  const [chosen, setPage] = useState(initialIndex);
  return {
    pages,
    // What isn't loaded yet has no pages
    page: Math.max(0, Math.min(chosen, pages.length - 1)),
    setPage,
    group: groupIndex === undefined ? undefined : session?.workoutItems[groupIndex],
  };
}
