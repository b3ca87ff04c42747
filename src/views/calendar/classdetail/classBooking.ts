/*
 * Takes a contact from the tap to an answered booking. In the newer shop the platform is asked
 * first, and a refusal goes to the screen with a callback for booking anyway. Otherwise the lists
 * and, in the older shop, the penalties are looked at before place sends the booking, announces
 * the answer and loads the class again. Each run goes through once, which keeps the user's id
 * while it lasts and turns errors into a notification.
 */
import { texts } from '@/i18n/texts';
import { listReasons, type RefusedBooking } from '@/services/agenda/bookingRefusals';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { getBookingReasons } from './bookingReasons';
import { isListed } from './classOccurrence';
import { checkBooking } from './classRequests';
import { getBookingNotice } from './classTexts';
import type { ContactToBook, OpenClass } from './OpenClass';

interface ClassBookingOptions {
  /** Runs a booking while the screen shows that something is under way. */
  whileBooking: (work: () => Promise<void>) => Promise<void>;
  onRefused: (refusal: RefusedBooking) => void;
}

/** Books a contact. With a note it does so against the rules. */
export type BookContact = (contact: ContactToBook, note?: string) => Promise<void>;

/** The older shop only warns of contacts in penalty; the newer one has rules, which a note can overrule. */
export function classBooking(
  openClass: OpenClass,
  { whileBooking, onRefused }: ClassBookingOptions,
): BookContact {
  const beingBooked = new Set<string>();
  // Notes by user id whose booking hasn't gone through. The next refusal hands the note back, so
  // that it needn't be typed again.
  const unsentNotes = new Map<string, string>();

  /** A second tap while the first one is on its way does nothing. */
  async function once({ userId }: ContactToBook, work: () => Promise<void>): Promise<void> {
    if (beingBooked.has(userId)) return;
    // No await stands between the test and this line, so two quick taps can't both pass.
    beingBooked.add(userId);
    try {
      await whileBooking(work);
    } catch (error) {
      NotificationService.showFailure(error);
    } finally {
      // Also after a failure, or the contact could not be tried again on this screen.
      beingBooked.delete(userId);
    }
  }

  async function place(contact: ContactToBook, note?: string): Promise<void> {
    const { waitingList, maxParticipants } = openClass.loaded;
    // Looked up before the request, as the contact may have left the waiting list once the class
    // is loaded again.
    const { station } = waitingList.find(({ userId }) => userId === contact.userId) ?? {};
    // Kept before sending, so that it survives when the request throws and the lines below are
    // skipped.
    if (note) unsentNotes.set(contact.userId, note);
    const result = await openClass.book(contact, note);
    const notice = getBookingNotice(result, { name: contact.name, station, maxParticipants });
    // An answer without a notice counts as delivered too; just an error notice or an exception
    // keeps the note.
    if (!notice?.isError) unsentNotes.delete(contact.userId);
    if (notice?.isError) NotificationService.showError(notice.text);
    else if (notice) NotificationService.showSuccess(notice.text);
    await openClass.readAgain();
  }

  const book: BookContact = (contact, note) =>
    once(contact, async () => {
      await RepositoryService.requireFacilitySettings();
      const isNewShop = RepositoryService.isFacilityEnabledForNewShop();
      // An empty note also skips the check, since undefined alone means that nobody has decided to
      // overrule the rules.
      const refusal = isNewShop && note === undefined && (await findRefusal(openClass, contact));
      if (refusal)
        return onRefused({
          ...refusal,
          userId: contact.userId,
          note: unsentNotes.get(contact.userId),
          // This starts a new run through once, which does nothing while the present run still
          // holds the contact's id.
          bookAnyway: (reason) => void book(contact, reason),
        });

      // Comes after the rules, so a listed contact whom the platform refuses gets the refusal and
      // not this message.
      if (isListed(openClass.loaded, contact)) {
        // Unless a colleague has unbooked them: then the next try works
        void openClass.readAgain();
        return NotificationService.showError(t(texts.alreadyInList, contact.name));
      }

      const asksForPenalties = !isNewShop && openClass.loaded.penaltiesEnabled;
      // The penalties are asked for just in the older shop and with penalties enabled, which
      // spares the request elsewhere.
      if (!asksForPenalties || !(await openClass.isInPenalty(contact.userId))) return place(contact, note);
      // The prompt isn't awaited, so this run ends and frees the contact. Its button therefore
      // needs a run of its own, and calls place directly because going through book would ask
      // about the penalty again.
      NotificationService.showAlertPrompt(
        t(texts.addContact),
        t(texts.cannotBookClassesBookAnyway, contact.name),
        t(texts.book),
        () => void once(contact, () => place(contact)),
      );
    });
  return book;
}

async function findRefusal(
  { address, loaded }: OpenClass,
  contact: ContactToBook,
): Promise<Pick<RefusedBooking, 'message' | 'upselling'> | undefined> {
  // A check that throws is no refusal: the error reaches once and nothing is booked.
  const answer = await checkBooking(address, loaded.date, contact.userId);
  const { reasons, upselling } = getBookingReasons(answer, loaded);
  if (!reasons.length) return undefined;
  const message = listReasons(
    t(texts.cannotBookClassForReasons, contact.name),
    reasons,
    t(texts.bookClassAnyway),
  );
  return { message, upselling };
}
