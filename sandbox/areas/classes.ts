/*
 * Answers the requests about classes: calendar search, booking, waiting lists, check-in and
 * tracking. Requests that name a class resolve it by class id and day through requireOccurrence,
 * then read the occurrence or change its participants and waitingList arrays in place. Booking has
 * two entrances: one asks findRefusals first, the other goes straight to book, which guards
 * capacity and double bookings for both. A class that cannot be found is thrown as a refusal,
 * while a booking or check-in that is turned down comes back as a code in a normal answer.
 */
import { addDays, clockOf, dayOf, dayText, endOf, minutesADay, startOf, timeText, type Day } from '../days';
import type { Call } from '../http/Call';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { findStation, type ClassBooking, type ClassOccurrence } from '../world/classes';
import { findProductRefusals, type Member } from '../world/members';
import type { World } from '../world/World';
import { findMember } from './contacts';

/**
 * Compared with the member's other classes of the day in one facility: somebody in two others may
 * still book a third, and somebody in three gets DailyBookingLimit.
 */
const bookingsADay = 3;

/** An occurrence goes by the class's id, or by that and more behind an underscore. */
const classIdOf = (eventId: string) => eventId.replace(/_.*/, '');

/**
 * Gives undefined both when the class does not run on that day and when it belongs to another
 * facility, so a caller cannot tell the two apart.
 */
export function findOccurrence(call: Call, eventId: string, day: Day): ClassOccurrence | undefined {
  // An id such as "x_20270310" is cut to "x". The day comes from the parameter, never from the end
  // of the id.
  const occurrence = call.world.timetable.find(classIdOf(eventId), day);
  return occurrence?.gymClass.facilityId === call.facility.id ? occurrence : undefined;
}

/**
 * For handlers that cannot go on without the class: after this call they may rely on an occurrence
 * of their own facility.
 */
function requireOccurrence(call: Call, eventId: string, day: Day): ClassOccurrence {
  const occurrence = findOccurrence(call, eventId, day);
  if (!occurrence) throw refuse.invalid('The class does not take place on this day.', 'CalendarEventId');
  return occurrence;
}

/**
 * The id joins class and day because one class recurs on many days. classIdOf cuts at the first
 * underscore, so a class id must not contain one itself.
 */
const classEvent = (occurrence: ClassOccurrence) => {
  const { gymClass, day, participants } = occurrence;
  return {
    id: `${gymClass.id}_${day}`,
    name: gymClass.name,
    partitionDate: day,
    ...clockOf(occurrence),
    actualParticipants: participants.length,
    maxParticipants: gymClass.maxParticipants,
    pictureUrl: gymClass.pictureUrl,
    bookingAvailable: gymClass.bookingAvailable,
    liveEvent: gymClass.liveEvent,
  };
};

function searchClasses({ world, facility, body }: Call) {
  const isOneDay = body.text('timeScope') === 'Day';
  const first = body.day(isOneDay ? 'date' : 'dateStart');
  // For a range, dateLimit is a number of days and not an end date: starting on 10 March with 3
  // gives the 10th, 11th and 12th.
  const count = isOneDay ? 1 : body.number('dateLimit');
  const staffId = body.text('staffMember');
  // Collects the facility's classes day by day, then keeps those of the requested staff member.
  // flat makes a new array, so the sort does not reorder the timetable's own lists. The difference
  // of two days serves only as an order.
  const eventItems = Array.from({ length: count }, (_, index) =>
    world.timetable.on(addDays(first, index), facility.id),
  )
    .flat()
    .filter((one) => one.gymClass.staffId === staffId)
    .sort((a, b) => a.day - b.day || a.start - b.start);
  return { eventItems: eventItems.map(classEvent) };
}

export function classDetail(call: Call, occurrence: ClassOccurrence) {
  const { gymClass } = occurrence;
  // A class may name somebody who is not among the staff. The description is then an empty text
  // and the rest of the detail still goes out.
  const staff = call.world.staff.find((one) => one.staffId === gymClass.staffId);
  return {
    eventTypeId: gymClass.eventTypeId,
    name: gymClass.name,
    room: gymClass.room,
    pictureUrl: gymClass.pictureUrl,
    assignedTo: gymClass.staffId,
    assignedToDescription: staff ? `${staff.firstName} ${staff.lastName}` : '',
    maxParticipants: gymClass.maxParticipants,
    recurrence: clockOf(occurrence),
    notes: '',
    instructions: '',
    liveEvent: gymClass.liveEvent,
    participated: false,
  };
}

/**
 * The part that participants and waiting people share. A booking whose user is unknown is still
 * listed, just without name, email and picture, so the lists keep their length.
 */
function participantRecord(world: World, booking: ClassBooking) {
  const member = world.memberByUserId.get(booking.userId);
  return {
    userId: booking.userId,
    firstName: member?.firstName,
    lastName: member?.lastName,
    email: member?.email,
    pictureUrl: member?.pictureUrl,
    partecipated: booking.participated,
    checkedInOn: booking.checkedInOn && timeText(booking.checkedInOn),
    station: booking.station,
    notes: booking.notes,
    bookedByStaffFirstName: booking.bookedBy?.firstName,
    bookedByStaffLastName: booking.bookedBy?.lastName,
  };
}

/**
 * Both lists keep the order in which book appended to them, so the first entry in waitingList has
 * waited longest. Both extra fields come from bookedOn: participants show the day, waiting people
 * the time.
 */
export const classParticipants = ({ world }: Call, occurrence: ClassOccurrence) => ({
  participants: occurrence.participants.map((booking) => ({
    ...participantRecord(world, booking),
    joinedon: dayText(dayOf(booking.bookedOn)),
  })),
  waitingList: occurrence.waitingList.map((booking) => ({
    ...participantRecord(world, booking),
    waitingFrom: timeText(booking.bookedOn),
  })),
});

/**
 * Takes the user first and returns the test, so that it can be handed directly to some, find and
 * findIndex.
 */
const hasUser = (userId: string) => (booking: ClassBooking) => booking.userId === userId;

/**
 * The end itself counts as over: a class that ends at 10:00 is over at 10:00 sharp.
 */
const isOver = (world: World, occurrence: ClassOccurrence) => endOf(occurrence) <= world.now();

/** The rules that speak against a booking, in the platform's words. */
function findRefusals({ world }: Call, occurrence: ClassOccurrence, member: Member): string[] {
  const { gymClass, day } = occurrence;
  const { requiredGroupId } = gymClass;
  // Leaves out the class being booked by comparing objects, so it depends on the timetable handing
  // out the same object for a class and day. Waiting lists do not count towards the limit.
  const bookedToday = world.timetable
    .on(day, gymClass.facilityId)
    .filter((one) => one !== occurrence && one.participants.some(hasUser(member.userId)));
  // All rules are evaluated rather than stopping at the first, so several codes can come back at
  // once, in this order and followed by those about the member's products.
  const rules: [code: string, speaksAgainst: boolean][] = [
    ['InPenalty', member.isInPenalty],
    [
      'WrongPermissions',
      requiredGroupId !== undefined && !member.groups.some(({ id }) => id === requiredGroupId),
    ],
    ['BookingClosed', startOf(occurrence) <= world.now()],
    ['DailyBookingLimit', bookedToday.length >= bookingsADay],
  ];
  return [
    ...rules.filter(([, speaksAgainst]) => speaksAgainst).map(([code]) => code),
    ...findProductRefusals(member, day),
  ];
}

/**
 * Only reports and changes nothing. Capacity and opening time are not among the refusals: the app
 * gets the opening time in minutes and the waiting list setting beside the status.
 */
function canBook(call: Call) {
  const { query } = call;
  const occurrence = requireOccurrence(call, query.text('ClassId'), query.day('PartitionDate'));
  const member = findMember(call, { userId: query.text('UserId') });
  const refusals = findRefusals(call, occurrence, member);
  const { gymClass } = occurrence;
  return {
    status: refusals.length > 0 ? refusals : ['CanBook'],
    bookingAvailable: gymClass.bookingAvailable,
    bookingOpensOnMinutesInAdvance: gymClass.opensMinutesAhead,
    bookingHasWaitingList: gymClass.hasWaitingList,
    cancellationMinutesInAdvance: gymClass.cancellationMinutesAhead,
  };
}

/** Books, or puts on the waiting list of a full class. Somebody who waits already moves up when there is room. */
function book(call: Call, occurrence: ClassOccurrence, member: Member, notes: string): string {
  const { gymClass, participants, waitingList } = occurrence;
  const isBooked = participants.some(hasUser(member.userId));
  // These reasons hold for both shops, and no note overrides them.
  if (isOver(call.world, occurrence) || !gymClass.bookingAvailable || isBooked) return 'Failed';
  const { firstName, lastName } = call.staff;
  // Built before it is known where it goes. Somebody who moves up from the waiting list gets this
  // new booking with the present time, not the old entry.
  const booking: ClassBooking = {
    userId: member.userId,
    bookedOn: call.world.now(),
    participated: false,
    notes,
    bookedBy: { firstName, lastName },
  };
  const isWaiting = waitingList.some(hasUser(member.userId));
  if (participants.length < gymClass.maxParticipants) {
    // The station is looked up before push runs, so findStation sees the class without the new
    // booking.
    participants.push({ ...booking, station: findStation(occurrence) });
    // The check on isWaiting matters: without it findIndex would give -1, and splice(-1, 1) would
    // remove the last person waiting.
    if (isWaiting) waitingList.splice(waitingList.findIndex(hasUser(member.userId)), 1);
    return 'Booked';
  }
  // The class is full here. A second entry for the same person is refused just like a class
  // without a waiting list.
  if (isWaiting || !gymClass.hasWaitingList) return 'ToMuchParticipants';
  waitingList.push(booking);
  return 'UserAddedToWaitingList';
}

/** The newer shop keeps to its rules unless the staff member says in a note why not. */
function bookInNewerShop(call: Call) {
  const { body, world } = call;
  const occurrence = requireOccurrence(call, body.text('classId'), body.day('partitionDate'));
  const member = findMember(call, { userId: body.text('userId') });
  const notes = body.optionalText('notes') ?? '';
  // Minutes become milliseconds with 6e4. With 1440 minutes ahead, a class at 18:00 on the 10th
  // opens at 18:00 on the 9th, and that moment already counts as open.
  const isOpen =
    startOf(occurrence).getTime() - occurrence.gymClass.opensMinutesAhead * 6e4 <= world.now().getTime();
  // Whoever comes to a class that has begun is let in: the app names no reason against that.
  const speaksAgainst = findRefusals(call, occurrence, member).some((code) => code !== 'BookingClosed');
  // A note of nothing but spaces does not count. A real one overrides the member's refusals and
  // the opening time, but book still applies its own checks.
  if ((speaksAgainst || !isOpen) && !notes.trim()) return { result: 'Failed' };
  return { result: book(call, occurrence, member, notes) };
}

/** The place stays free until the staff gives it to somebody, from the waiting list or not. */
function unbook(call: Call): string {
  const { body, world, params } = call;
  const occurrence = requireOccurrence(call, params.eventId, body.day('partitionDate'));
  const { participants } = occurrence;
  const participant = participants.find(hasUser(body.text('userId')));
  // Somebody who only waits is not found here and has to go through removeFromWaitingList. Whoever
  // has taken part stays in the list, even while the class is still running.
  if (!participant || isOver(world, occurrence) || participant.participated) return 'Failed';
  participants.splice(participants.indexOf(participant), 1);
  return 'UnBooked';
}

function removeFromWaitingList(call: Call): string {
  const { waitingList } = requireOccurrence(call, call.params.eventId, call.body.day('partitionDate'));
  const index = waitingList.findIndex(hasUser(call.body.text('userId')));
  // Must come before splice, which would take -1 as the last entry and remove the wrong person.
  if (index < 0) return 'UserNotInWaitingList';
  waitingList.splice(index, 1);
  return 'Removed';
}

/**
 * The order of the checks decides the answer: somebody checked in earlier gets AlreadyCheckedIn
 * even after the class has ended, because the time is looked at last.
 */
function checkIn(call: Call): string {
  const { body, world } = call;
  const occurrence = requireOccurrence(call, call.params.eventId, body.day('partitionDate'));
  const isOfThisOne = hasUser(body.text('userId'));
  // People on the waiting list can check in too. They stay on that list, as only the booking
  // itself is changed.
  const booking = occurrence.participants.find(isOfThisOne) ?? occurrence.waitingList.find(isOfThisOne);
  if (!booking) return 'UserNotExists';
  if (booking.checkedInOn) return 'AlreadyCheckedIn';
  const { checkInEnabled, checkInMinutesAhead } = call.facility.classRules;
  // With 120 minutes ahead, check-in for a class at 18:00 opens at 16:00. The opening moment is
  // included, the end of the class is not.
  const opensAt = startOf(occurrence).getTime() - checkInMinutesAhead * 6e4;
  if (!checkInEnabled || world.now().getTime() < opensAt || isOver(world, occurrence)) return 'CheckInClosed';
  booking.checkedInOn = world.now();
  // From here on unbook refuses to remove this person.
  booking.participated = true;
  return 'CheckedIn';
}

/**
 * Marks somebody as having taken part without a check-in. As checkedInOn stays empty, a later
 * checkIn can still succeed.
 */
function trackClass(call: Call) {
  const member = findMember(call, { userId: call.params.userId });
  const extData = call.body.record('extData');
  const occurrence = requireOccurrence(
    call,
    extData.text('kvc_calendareventid'),
    extData.day('kvc_calendarpartitiondate'),
  );
  const isOfThisOne = hasUser(member.userId);
  const booking = occurrence.participants.find(isOfThisOne) ?? occurrence.waitingList.find(isOfThisOne);
  const duration = call.body.record('duration').number('value');
  // The duration is measured against the seconds of one day: 86400 is accepted, while 86401, zero
  // and negative values are not. A failure is reported in the answer, not thrown.
  if (!booking || duration <= 0 || duration > minutesADay * 60) return { saveResult: false };
  booking.participated = true;
  return { saveResult: true };
}

/**
 * The settings travel as JSON text inside the answer, so the receiver has to parse them once more.
 * The minutes turn into hours on the way: 120 becomes 2.
 */
function classSettings({ facility }: Call) {
  const { penaltiesEnabled, checkInEnabled, checkInMinutesAhead } = facility.classRules;
  const clubSettings = {
    penalties: { enabled: penaltiesEnabled },
    booking: {
      checkInEnabled,
      checkInStartTimeInAdvanceValue: checkInMinutesAhead / 60,
      checkInStartTimeInAdvanceType: 'Hours',
    },
  };
  return { useChainSettings: false, chainSettings: '{}', clubSettings: JSON.stringify(clubSettings) };
}

/**
 * The router hands over what stands in braces as call.params, so the names here must match those
 * the handlers read, such as eventId and userId.
 */
export const classesArea: Area = {
  'POST general/{fu}/core/facility/{fid}/SearchCalendarEvents': searchClasses,
  'POST general/{fu}/core/facility/{fid}/ClassSettings': classSettings,
  'POST general/{fu}/core/facility/{fid}/GetEventPenalties': ({ world, facility }) => ({
    users: world.members
      .filter((member) => member.facilityId === facility.id && member.isInPenalty)
      .map(({ userId }) => ({ userId })),
  }),
  'GET calendar/v2/pro/class/CanBook': canBook,
  // The older shop leaves the rules to the staff member, who has been asked about a penalty by then.
  'POST general/{fu}/core/calendarevent/{eventId}/Book': (call) => {
    // The class is resolved before the member, so a request that is wrong in both is answered for
    // the class.
    const occurrence = requireOccurrence(call, call.params.eventId, call.body.day('partitionDate'));
    return { result: book(call, occurrence, findMember(call, { userId: call.body.text('userId') }), '') };
  },
  'POST calendar/v2/pro/class/Book': bookInNewerShop,
  'POST general/{fu}/core/calendarevent/{eventId}/Unbook': unbook,
  'POST general/{fu}/core/calendarevent/{eventId}/RemoveFromWaitingList': removeFromWaitingList,
  'POST general/{fu}/core/calendarevent/{eventId}/checkin': checkIn,
  'POST general/{fu}/training/user/{userId}/TrackClass': trackClass,
};
