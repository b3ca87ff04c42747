/*
 * Renders the component once with a status that has a drawing and once with one that has none.
 */
import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { CalendarEventBooking } from './CalendarEventBooking';
import type { CalendarStatusResult } from './classBookingStatus';

/**
 * Shows its status as the test ID. The element in `components` is made without a status, so
 * finding "Penalty" proves that the component handed it over.
 */
const Status = ({ eventStatus }: { eventStatus?: CalendarStatusResult }) => (
  <View testID={eventStatus?.status} />
);

test('the drawing for a status gets it; a status without one has the drawing that is left', () => {
  const day = new Date(2026, 2, 26);
  const event = { partitionDate: day, startDate: day, endDate: day, bookingInfo: {} };
  const inPenalty = { ...event, bookingInfo: { bookingUserStatus: 'InPenalty' } };
  const components = { Penalty: <Status /> };
  const { rerender } = render(<CalendarEventBooking event={inPenalty} components={components} />);
  screen.getByTestId('Penalty');
  // Without `bookingUserStatus` the event gets a status that `components` has no entry for.
  rerender(
    <CalendarEventBooking event={event} components={components} notFoundComponent={<View testID="none" />} />,
  );
  screen.getByTestId('none');
});
