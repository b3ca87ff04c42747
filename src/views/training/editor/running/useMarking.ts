import { texts } from '@/i18n/texts';
import type { WorkoutItem } from '@/services/domain/workouts';
import { I18nService, t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { getPositions } from '@/services/training/workoutItems';
import { markAsDone } from '@/services/workouts/open/trackWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';

import { getRoundPages, isPageDone } from '../pages';
import type { EffortRequest } from './EffortSheet';
import { getNextStep } from './nextStep';
import { useEffortSetting } from './useEffortSetting';

/** The question before all of a group is marked, which the platform has kinds of that no table knows. */
function getGroupQuestion({ group }: WorkoutItem): string {
  const key = `markasdone_title_grouptype_${group?.type.toLowerCase()}` as const;
  return t(I18nService.exists(key) ? key : texts.markAsCompleted);
}

/** In a round counts what has been done of it, whenever that was. */
function getRoundPositions(item: WorkoutItem, marked: WorkoutItem[]): number[] {
  const positions = marked.flatMap(getPositions);
  const rounds = marked.map(({ inProgressRoundIndex }) => inProgressRoundIndex!);
  return getRoundPages(item, rounds)
    .filter((page) => isPageDone(page) || getPositions(page).some((one) => positions.includes(one)))
    .flatMap(getPositions);
}

/**
 * Marks exercises as done, then asks how hard they were, then goes on to the next one. `group` is given on the pages of
 * a group.
 */
export function useMarking(
  workout: RunningWorkout,
  group: WorkoutItem | undefined,
  askForEffort: (request: EffortRequest) => void,
  goOn: () => void,
) {
  const asksEffort = useEffortSetting();

  async function mark(marked: WorkoutItem[], item: WorkoutItem) {
    const positions = marked.flatMap(getPositions);
    if (!(await markAsDone(workout, positions))) return;
    const { effortOf, goesOn } = getNextStep(asksEffort, marked, item, !!group);
    if (effortOf === 'exercise') askForEffort({ positions, goesOn, hasNotes: true });
    else if (effortOf === 'rounds') askForEffort({ positions: getRoundPositions(item, marked), goesOn });
    else if (goesOn) goOn();
  }

  const confirmMark = (title: string, item: WorkoutItem, rounds?: number[]) => {
    const open = getRoundPages(item, rounds).filter((page) => !isPageDone(page));
    const confirm = () => void mark(open, item);
    if (open.length)
      NotificationService.showConfirmAlert(title, t(texts.cannotBeUndone), t(texts.markAsCompleted), confirm);
  };

  return {
    markPage: (page: WorkoutItem) =>
      page.group ? confirmMark(getGroupQuestion(page), page) : void mark([page], group ?? page),
    markRound: (item: WorkoutItem, round: number) =>
      confirmMark(t(texts.confirmMarkRound, round + 1), item, [round]),
  };
}
