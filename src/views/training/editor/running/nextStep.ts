import type { WorkoutItem } from '@/services/domain/workouts';

/** What was marked as done, and where: as much of it as the next step depends on. */
interface Marking {
  /** The staff member wants to be asked how hard it was. */
  asksEffort: boolean;
  marked: 'one exercise' | 'one round' | 'several rounds';
  /** On a page of the group itself, not of the whole workout. */
  isInGroup: boolean;
  isLastExercise: boolean;
  isLastRound: boolean;
}

export interface NextStep {
  /** First it is asked how hard that was. */
  effortOf?: 'exercise' | 'rounds';
  /** Then the next exercise that is to do comes by itself. */
  goesOn: boolean;
}

/** The first row that fits holds. */
const steps: [when: Partial<Marking>, then: NextStep][] = [
  [{ asksEffort: false, marked: 'one round', isLastRound: false }, { goesOn: false }],
  [{ asksEffort: false }, { goesOn: true }],
  [{ marked: 'several rounds' }, { effortOf: 'rounds', goesOn: true }],
  [
    { marked: 'one round', isLastRound: false },
    { effortOf: 'rounds', goesOn: false },
  ],
  [{ marked: 'one round' }, { effortOf: 'rounds', goesOn: true }],
  [{ isInGroup: false }, { effortOf: 'exercise', goesOn: true }],
  [{ isLastExercise: false }, { goesOn: true }],
  [{}, { effortOf: 'rounds', goesOn: true }],
];

/** `item` is the entry of the workout that holds the marked pages. */
export function getNextStep(
  asksEffort: boolean,
  marked: WorkoutItem[],
  { group, physicalActivities }: WorkoutItem,
  isInGroup: boolean,
): NextStep {
  const rounds = marked.map(({ inProgressRoundIndex = 0 }) => inProgressRoundIndex);
  const isAcrossRounds = new Set(rounds).size > 1;
  // Off the pages of a group a round is marked as a whole, even if a single exercise of it was left
  const isRound = !!group && (!isInGroup || marked.length > 1);
  const marking: Marking = {
    asksEffort,
    marked: isAcrossRounds ? 'several rounds' : isRound ? 'one round' : 'one exercise',
    isInGroup,
    isLastExercise: marked.every(
      ({ physicalActivityGroupIndex: place }) => place === physicalActivities.length - 1,
    ),
    isLastRound: rounds.every((round) => round >= (group?.rounds ?? 1) - 1),
  };
  const fits = (when: Partial<Marking>) =>
    (Object.keys(when) as (keyof Marking)[]).every((key) => when[key] === marking[key]);
  return steps.find(([when]) => fits(when))![1];
}
