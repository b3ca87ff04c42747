import { BookingRefused, getServiceShop } from '@/services/agenda/serviceShops';
import type { CalendarItem } from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { EditedActivity } from '../ActivityEditor';
import {
  type AppointmentPlan,
  getAppointmentItem,
  getBookedService,
  getParticipant,
  getServiceToBook,
  isEmptyPlan,
  isOfSeries,
  planAppointment,
  type SavedAppointment,
} from '../form/appointmentPlan';
import {
  type ActivityContact,
  type EditTaskFormState,
  getFormerState,
  isShared,
} from '../form/EditTaskFormState';
import { startingAt } from '../form/timeFrame';
import { explainBookings, explainUnbookings, forEach } from './bookingNotices';

/** Contacts could not be booked or unbooked; the message says who and why. */
export class BookingsFailed extends PlatformError {
  constructor(
    message: string,
    /** Others were, so that the form does not tell any more what the platform has. */
    readonly isPartlyDone: boolean,
  ) {
    super(message);
  }
}

type Ids = Pick<CalendarItem, 'id' | 'bookingId'>;

/** Gives what the other screens are told. The note says why somebody is booked against the rules. */
export async function bookAppointment(form: EditTaskFormState, note?: string): Promise<CalendarItem> {
  const { id, bookingId } = await book(form, planAppointment(form), note);
  const { keepsEnd } = await getServiceShop();
  const usualTimes = form.startTime && !keepsEnd && startingAt(form.startTime, form.taskType?.duration);
  return getAppointmentItem(
    { ...form, ...usualTimes },
    { id: id ?? '', bookingId, isSingleOccurrence: true },
  );
}

/** Sends what has changed, and gives what the other screens are told: nothing when nothing has. */
export async function updateAppointment(
  { form, initial }: EditedActivity,
  saved: SavedAppointment,
  note?: string,
): Promise<(CalendarItem & ReturnType<typeof getFormerState>) | undefined> {
  const ofSeries = isOfSeries(saved);
  const plan = planAppointment(form, initial, ofSeries);
  if (isEmptyPlan(plan)) return undefined;

  const { id: oldId, bookingId } = saved.address;
  await sendMarks(saved, plan);
  if (plan.hasNewTexts && !ofSeries)
    dataOf(await RepositoryService.updateServiceNotesAndInstructions(oldId, form.notes, form.instructions));
  // Whoever leaves has left before anybody is booked: they may stand in each other's way
  if (plan.toUnbook.length) await unbook(saved, initial, plan.toUnbook);
  const moved =
    ofSeries && (plan.isMoved || plan.hasNewTexts) ? await updateOfSeries(form, saved, plan) : undefined;
  const booked = plan.toBook.length ? await book(form, plan, note) : undefined;

  const isRebooked = plan.toBook.length + plan.toUnbook.length > 0;
  return {
    ...getAppointmentItem(form, {
      id: booked?.id || moved?.id || oldId,
      bookingId: booked?.bookingId || moved?.bookingId || bookingId,
      isSingleOccurrence: saved.appointment.isSingleOccurrence,
      ...(isRebooked && { oldId }),
    }),
    ...getFormerState(initial),
  };
}

/** Ends the appointment for everybody, and gives what the other screens are told. */
export async function cancelAppointment(
  { initial }: EditedActivity,
  saved: SavedAppointment,
): Promise<CalendarItem> {
  await unbook(saved, initial, initial.members);
  return getAppointmentItem(initial, saved.address);
}

async function sendMarks({ address }: SavedAppointment, { marks }: AppointmentPlan): Promise<void> {
  if (!Object.keys(marks).length) return;
  dataOf(
    await RepositoryService.updateServiceContactsParticipations(address.id, address.partitionDate, marks),
  );
}

async function unbook(
  saved: SavedAppointment,
  initial: EditTaskFormState,
  contacts: ActivityContact[],
): Promise<void> {
  const shop = await getServiceShop();
  const service = getBookedService(saved, initial);
  const { answers, failures } = await forEach(contacts, ({ id }) => shop.unbook(service, id));
  if (failures.length)
    throw new BookingsFailed(explainUnbookings(failures, isShared(initial.taskType)), answers.length > 0);
}

async function book(
  form: EditTaskFormState,
  { toBook, toUnbook, isMoved }: AppointmentPlan,
  note?: string,
): Promise<Partial<Ids>> {
  const service = getServiceToBook(form);
  if (!service) throw new PlatformError();
  const shop = await getServiceShop();
  const send = (contact: ActivityContact) => shop.book(service, getParticipant(form, contact, note));
  // Who has given up another time for this one gets a second try, unless the platform has said why not
  const sendAgain = (contact: ActivityContact) => (error: unknown) => {
    if (!isMoved || error instanceof BookingRefused) throw error;
    return send(contact);
  };
  const { answers, failures } = await forEach(toBook, (contact) => send(contact).catch(sendAgain(contact)));
  if (failures.length)
    throw new BookingsFailed(
      explainBookings(failures, isShared(form.taskType)),
      isMoved || toUnbook.length + answers.length > 0,
    );
  return answers[0];
}

/** An appointment of a series keeps its bookings. */
async function updateOfSeries(
  { members: [contact], startTime, endTime, notes, instructions }: EditTaskFormState,
  { address }: SavedAppointment,
  { isMoved }: AppointmentPlan,
): Promise<Ids | undefined> {
  if (!address.bookingId || !startTime || !endTime) throw new PlatformError();
  return dataOf(
    await RepositoryService.updateService({
      bookingId: address.bookingId,
      userId: contact.id,
      date: startTime,
      startTime,
      endTime,
      notes,
      instructions,
      onlyNotesChanged: !isMoved,
      contactNotes: contact.participantNotes,
    }),
  );
}
