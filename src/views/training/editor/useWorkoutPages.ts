import { useMemo, useState } from 'react';

import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getPages } from './pages';

interface WorkoutPages {
  pages: WorkoutItem[];
  /** The one on screen. */
  page: number;
  setPage: (page: number) => void;
  /** Whose exercises the pages are, unless they are the items of the session. */
  group?: WorkoutItem;
}

/** The pages of a workout, or of the group that has the index `groupIndex` in it, and the one that is shown. */
export function useWorkoutPages(
  session: WorkoutSession | undefined,
  inProgress: boolean,
  initialIndex = 0,
  groupIndex?: number,
): WorkoutPages {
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
