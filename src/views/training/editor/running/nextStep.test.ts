/*
 * Runs getNextStep over a mapped circuit and compares the whole result for chosen combinations of
 * setting, marked pages and place. Rows pick pages by index from getRoundPages, so they rest on
 * its order, round after round.
 */
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import {
  exercise,
  session,
  transpose,
} from '@/services/repository/mappers/training/testing/platformTraining';

import { getNextStep } from './nextStep';
import { getRoundPages } from '../pages';

const inAllRounds = [exercise({}), exercise({}), exercise({})];
const circuit = mapTrainingProgramWorkoutSession(
  session('1', {
    groupType: 'Circuit',
    roundTimes: 3,
    rounds: transpose(inAllRounds, inAllRounds),
  }),
).workoutItems[0]!;

/** Pages of two exercises in three rounds. */
const [first, last] = [[0], [1]];
/**
 * With two exercises a round, page 4 is 2 * 2 + 0: the first exercise of the third round.
 */
const [round1, round3, all] = [
  [0, 1],
  [4, 5],
  [0, 1, 2, 3, 4, 5],
];

test.each<
  [asks: boolean, marked: number[], isInGroup: boolean, effortOf: string | undefined, goesOn: boolean]
>([
  [false, first, true, undefined, true],
  [false, all, false, undefined, true],
  [false, round1, false, undefined, false],
  [false, round3, false, undefined, true],
  [true, all, false, 'rounds', true],
  [true, round1, false, 'rounds', false],
  [true, round3, false, 'rounds', true],
  // What was left of the first round
  [true, first, false, 'rounds', false],
  [true, first, true, undefined, true],
  [true, last, true, 'rounds', true],
])(
  'asks for effort: %j; marked: %j; on the pages of the group: %j',
  (asks, marked, isInGroup, effortOf, goesOn) => {
    const pages = getRoundPages(circuit);
    const step = getNextStep(
      asks,
      marked.map((index) => pages[index]!),
      circuit,
      isInGroup,
    );
    // toEqual passes over keys that are undefined, so a step without effortOf matches a row that
    // expects undefined.
    expect(step).toEqual({ effortOf, goesOn });
  },
);
