/*
 * Checks the counts and notices that the class screen shows, with ten bookings shared by the title
 * and the places. The numbers who took part and who were checked in differ, so a title that
 * counted the wrong ones would fail.
 */
import type { ClassParticipant } from './classOccurrence';
import { getBookingNotice, getListTitle, getPlacesText } from './classTexts';

/** Of the ten who have booked, three took part, and two of these were checked in. */
const participants = Array.from({ length: 10 }, (_, index): ClassParticipant => ({
  userId: `${index}`,
  person: { name: `${index}`, initials: '' },
  isInWaitingList: false,
  participated: index < 3,
  checkedInOn: index < 2 ? new Date() : undefined,
}));

// The last case expects 2 and not 3: with the check-in open, those checked in count, not all who
// took part.
it.each([
  ['before the start', { maxParticipants: 12 }, {}, '10/12 enrolled'],
  ['without a maximum', {}, {}, '10 enrolled'],
  ['once it has started', { maxParticipants: 12 }, { hasStarted: true }, '3/10 participants'],
  ['with the check-in open', { checkInEnabled: true }, { hasCheckInStarted: true }, '2/10 participants'],
])('counts %s', (_case, rules, phase, expected) => {
  const before = { hasStarted: false, hasCheckInStarted: false, canCheckIn: false };
  const title = getListTitle({ participants, checkInEnabled: false, ...rules }, { ...before, ...phase });
  expect(title).toBe(expected);
});

// Nine places for ten bookings leave -1, which reads as full and not as a negative number.
it.each([
  [12, '2 places'],
  [11, '1 place'],
  [10, 'Full'],
  [9, 'Full'],
  [undefined, undefined],
])('tells the places left of %s', (maxParticipants, expected) => {
  expect(getPlacesText({ participants, maxParticipants })).toBe(expected);
});

// Without a station the text would keep two blanks in a row, which are drawn together.
it.each([
  ['7', 'Station 7 is no longer available.'],
  [undefined, 'Station is no longer available.'],
])('names the station that was taken, if it is known: %s', (station, expected) => {
  expect(getBookingNotice('PlaceNotAvailable', { name: 'Jensen Clara', station })?.text).toBe(expected);
});
