import { useState } from 'react';

import { texts } from '@/i18n/texts';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { I18nService, t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { findPlace } from '@/services/training/session/exercises';
import { markAsDone } from '@/services/workouts/open/trackWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';

import { getDonePositions, getPositions, getRoundPages, isPageDone } from '../pages';
import type { EffortRequest } from './EffortSheet';
import { getNextStep } from './nextStep';
import { useEffortSetting } from './useEffortSetting';

/** The question before all of a group is marked, which the platform has kinds of that no table knows. */
function getGroupQuestion({ group }: WorkoutItem): string {
  const key = `markasdone_title_grouptype_${group?.type.toLowerCase()}` as const;
  return t(I18nService.exists(key) ? key : texts.markAsCompleted);
}

/** In a round counts what has been done of it, whenever that was. */
function getRoundPositions(session: WorkoutSession, marked: WorkoutItem[]): number[] {
  const place = findPlace(session, getPositions(marked[0])[0]);
  const rounds = marked.map(({ inProgressRoundIndex }) => inProgressRoundIndex!);
  return place ? getDonePositions(place.item, rounds) : [];
}

/**
 * Marks exercises as done, then asks how hard they were, then goes on to the next one. `group` is given on the pages of
 * a group.
 */
export function useMarking(
  workout: RunningWorkout,
  group: WorkoutItem | undefined,
  goOn: (session: WorkoutSession) => void,
) {
  const asksEffort = useEffortSetting();
  const [request, setRequest] = useState<EffortRequest>();

  async function mark(marked: WorkoutItem[], item: WorkoutItem) {
    const session = await markAsDone(workout, marked.flatMap(getPositions));
    if (!session) return;
    const { effortOf, goesOn } = getNextStep(asksEffort, marked, item, !!group);
    if (effortOf === 'exercise') setRequest({ positions: getPositions(marked[0]), goesOn, hasNotes: true });
    else if (effortOf === 'rounds') setRequest({ positions: getRoundPositions(session, marked), goesOn });
    else if (goesOn) goOn(session);
  }

  const confirmMark = (title: string, item: WorkoutItem, rounds?: number[]) => {
    const open = getRoundPages(item, rounds).filter((page) => !isPageDone(page));
    const confirm = () => void mark(open, item);
    if (open.length)
      NotificationService.showConfirmAlert(title, t(texts.cannotBeUndone), t(texts.markAsCompleted), confirm);
  };

  return {
    request,
    setRequest,
    markPage: (page: WorkoutItem) =>
      page.group ? confirmMark(getGroupQuestion(page), page) : void mark([page], group ?? page),
    markRound: (item: WorkoutItem, round: number) =>
      confirmMark(t(texts.confirmMarkRound, round + 1), item, [round]),
  };
}
