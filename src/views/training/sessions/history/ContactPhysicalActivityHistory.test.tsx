import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import type { PerformedProperty } from '@/services/domain/workloads';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ContactPhysicalActivityHistory } from './ContactPhysicalActivityHistory';
import { getPeaks } from './peaks';

const platform = openPlatform();

test('a history that could not be loaded says so, upright and on its side', async () => {
  const userId = await findUserId('Noor Haddad');
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, false, false);
  const [exercise] = data!.trainingProgram!.workoutSessions[0].workoutItems[1].physicalActivities;
  const accept = platform.network.refuse('GetExerciseHistory');
  render(
    <ContactPhysicalActivityHistory
      route={{
        key: 'a',
        name: 'contactPhysicalActivityHistory',
        params: { userId, physicalActivityId: exercise.id },
      }}
    />,
    { wrapper: BottomModalLayer },
  );
  await screen.findByRole('button', { name: 'Try again' });
  fireEvent.press(screen.getByRole('button', { name: 'Full screen' }));
  await screen.findByRole('button', { name: 'Exit full screen' });
  expect(screen.queryByText('Exercise not yet performed')).toBeNull();
  accept();
  fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  expect((await screen.findAllByText(/^(Done|Added)/)).length).toBeGreaterThan(1);
});

const performance = (
  ...sets: [done: boolean, values: Partial<Record<PhysicalProperty, number>>][]
): PhysicalActivityHistoryItem => ({
  added: false,
  doneDifferently: false,
  performed: {
    properties: [],
    steps: sets.map(([done, values], index) => ({
      id: String(index),
      done,
      properties: Object.entries(values).map(
        ([physicalProperty, value]) =>
          ({
            physicalProperty,
            leftValue: value,
            leftFormattedDisplayValue: String(value),
          }) as PerformedProperty,
      ),
    })),
  },
});

const { IsoReps, IsoWeight } = PhysicalProperty;

test.each([
  [
    'the heaviest set that was done counts, and not its repetitions',
    [
      performance([true, { [IsoReps]: 12, [IsoWeight]: 20 }], [true, { [IsoReps]: 8, [IsoWeight]: 25 }]),
      performance([true, { [IsoReps]: 50, [IsoWeight]: 50 }], [false, { [IsoReps]: 8, [IsoWeight]: 90 }]),
    ],
    [
      { value: '25', share: 0.5 },
      { value: '50', share: 1 },
    ],
  ],
  [
    'where nothing is lifted, the most repetitions',
    [performance([true, { [IsoReps]: 10 }]), performance(), performance([true, { [IsoReps]: 0 }])],
    [{ value: '10', share: 1 }, undefined, undefined],
  ],
  ['nothing to compare', [performance(), performance()], [undefined, undefined]],
])('progress: %s', (_, performances, peaks) => {
  expect(getPeaks(performances)).toEqual(peaks);
});
