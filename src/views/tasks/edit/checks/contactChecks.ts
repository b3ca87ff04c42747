/*
 * Asks whether the contacts in the activity form may be booked for its service, and collects those
 * who may not. `checkContact` settles one contact and returns undefined for whoever can be booked;
 * `findRefused` runs it for all members of a shared service at once. Since the form can change
 * while the answers are on their way, `findRefused` takes a getter rather than a form.
 */
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { checkServiceBooking, explainBookingCheck } from '@/services/agenda/serviceBookingCheck';
import { isEqual } from '@/services/isEqual';

import { type ActivityContact, type ActivityForm, isService, isShared } from '../form/ActivityForm';

export interface RefusedContact extends RefusedBooking {
  contact: ActivityContact;
}

/** What the check asks about: another answer belongs to another appointment. */
const getServiceToCheck = ({ activityType, operator, date, startTime, liveEvent }: ActivityForm) => ({
  serviceId: isService(activityType) ? activityType?.id : undefined,
  staffId: operator?.id,
  startTime: startTime ?? date,
  liveEvent,
});

export async function checkContact(
  form: ActivityForm,
  contact: ActivityContact,
  bookAnyway: (note: string) => void,
): Promise<RefusedContact | undefined> {
  const check = await checkServiceBooking(getServiceToCheck(form), contact.id);
  if (check.canBook) return undefined;
  return { contact, userId: contact.id, bookAnyway, ...explainBookingCheck(contact.name, check) };
}

/**
 * Those in the form whom the rules keep from a shared appointment. Asks again when it has become another one meanwhile.
 */
export async function findRefused(
  getForm: () => ActivityForm,
  bookAnyway: (note: string) => void = () => undefined,
): Promise<RefusedContact[]> {
  const look = () => {
    const form = getForm();
    const contacts = isService(form.activityType) && isShared(form.activityType) ? form.members : [];
    return { form, contacts, asked: [getServiceToCheck(form), ...contacts.map(({ id }) => id)] };
  };
  for (;;) {
    const { form, contacts, asked } = look();
    const refused = await Promise.all(contacts.map((contact) => checkContact(form, contact, bookAnyway)));
    // With no contacts there is nothing to ask, so the result is empty at once. Otherwise the
    // answers count if the appointment and the member ids still equal those asked about; a start
    // moved from 21:00 to 15:00 meanwhile causes another round.
    if (!contacts.length || isEqual(look().asked, asked)) return refused.flatMap((one) => one ?? []);
  }
}
