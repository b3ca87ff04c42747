import { render, screen, waitForElementToBeRemoved } from '@testing-library/react-native';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { getSignedInOperator } from '../form/operators';
import { at, form } from '../form/testForms';
import { DaySection } from './DaySection';
import { useDayTimeline } from './useDayTimeline';

const platform = openPlatform({ now: at(12) });

test('a part of the day that is refused takes no other with it, and comes by itself', async () => {
  const repair = platform.network.refuse('/SearchCalendarEvents');
  const times = { setTime: true, startTime: at(14), endTime: at(15) };
  const shown = form({ operator: getSignedInOperator(), ...times });
  const Day = () => (
    <DaySection form={shown} day={useDayTimeline(shown)} hasNoSlots={false} change={jest.fn()} />
  );
  render(<Day />);
  await screen.findByRole('button', { name: 'Try again' });
  // With the group at that hour
  await screen.findByText('The activity is in conflict with another activity in calendar.');

  repair();
  // Not by `expect`: it would print the whole screen at each look, and hold up the next try
  await waitForElementToBeRemoved(() => screen.queryByRole('button', { name: 'Try again' }));
});
