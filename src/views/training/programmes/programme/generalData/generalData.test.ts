/*
 * Checks how a new duration moves the end of a programme, and that general data can be written and
 * read again without loss.
 */
import type { TrainingProgram } from '@/services/domain/trainingPrograms';

import { getExpiry, readGeneralData, writeGeneralData } from './generalData';

/**
 * Lasts four weeks and ends on 1 March; each case below overrides only what it is about.
 */
const programme: TrainingProgram = {
  id: 'a',
  name: 'Strength',
  description: '',
  nutritionalTips: '',
  lifestyleTips: '',
  readOnly: false,
  progressionsEnabled: false,
  expiresOn: new Date(2027, 2, 1),
  validityPeriod: { type: 'ByWeeks', value: 4 },
  workoutSessions: [],
};

// The clock has to stand still, as a programme without an end is extended from now: two more weeks
// after noon on 1 January make noon on 15 January.
beforeAll(() => jest.useFakeTimers({ now: new Date(2027, 0, 1, 12) }));
afterAll(() => jest.useRealTimers());

test.each<[string, Partial<TrainingProgram>, number, Date | undefined]>([
  ['later with more weeks', {}, 6, new Date(2027, 2, 15)],
  ['as before with as many', {}, 4, programme.expiresOn],
  ['never where it never did', { expiresOn: undefined }, 4, undefined],
  ['from now on where it did not', { expiresOn: undefined }, 6, new Date(2027, 0, 15, 12)],
  [
    'never where workouts are counted',
    { expiresOn: undefined, validityPeriod: { type: 'ByWorkouts', value: 20 } },
    24,
    undefined,
  ],
])('a programme expires %s', (_, differences, weeks, expected) => {
  // Only the difference counts: six weeks instead of four move the end from 1 March to 15 March.
  expect(getExpiry({ ...programme, ...differences }, weeks)).toEqual(expected);
});

test('a change touches nothing else, and what is written is what is read again', () => {
  const changes = { weeks: 6, canMemberEdit: false, rotation: 'Cyclical', goal: 'Tone' };
  const written = writeGeneralData(programme, changes);
  expect(readGeneralData(written)).toEqual({ ...readGeneralData(programme), ...changes });
  expect(written).toMatchObject({ readOnly: true, validityPeriod: { type: 'ByWeeks', value: 6 } });
  // Writing the same changes twice must not move the end twice: the duration is 6 by then, and the
  // difference 0.
  expect(writeGeneralData(written, changes)).toEqual(written);
});
