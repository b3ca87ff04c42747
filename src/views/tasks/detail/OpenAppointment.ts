/*
 * Keeps an appointment while its page is open and turns taps into saves through the save method of
 * OpenActivity. Each save pairs a change of the participants, shown at once, with a request that
 * starts from what the platform has accepted by then. The address is shared state: follow and
 * loading replace it when the appointment was booked anew, and id, concerns and later loads go by
 * it. A booking that the rules refuse comes back as an error, which becomes a question to the
 * page, or a notice if the page was left.
 */
import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { texts } from '@/i18n/texts';
import {
  type Appointment,
  isDone,
  isShared,
  loadAppointment,
  mapParticipant,
  toCalendarItem,
} from '@/services/agenda/appointments';
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { cancelAppointment } from '@/services/agenda/cancelAppointment';
import {
  addressOf,
  explainMove,
  isMoved,
  loadUnmoved,
  markParticipants,
} from '@/services/agenda/movedAppointments';
import type { AppointmentAddress } from '@/services/agenda/places';
import { checkServiceBooking, explainBookingCheck } from '@/services/agenda/serviceBookingCheck';
import { BookingRefused, getServiceShop } from '@/services/agenda/serviceShops';
import { classBookingResults } from '@/services/domain/calendar';
import type { ActivityMember, CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';

import type { ShownActivity } from './ShownActivity';
import { OpenActivity } from './OpenActivity';

/** The same service on another day is another appointment. */
export const nameOfAppointment = ({ id, partitionDate }: AppointmentAddress): string =>
  `appointment ${id} ${partitionDate}`;

/** The facility's rules speak against booking a contact: the staff member decides. */
class RulesBroken extends PlatformError {
  /**
   * The whole booking travels with the error, so that the page can ask about it; the message alone
   * serves when nobody can be asked.
   */
  constructor(readonly booking: RefusedBooking) {
    super(booking.message);
  }
}

export class OpenAppointment extends OpenActivity<Appointment> {
  /**
   * Set only while a page listens. There is room for one listener: a later call of askAboutRules
   * replaces the earlier one.
   */
  private putQuestion?: (booking: RefusedBooking) => void;
  /**
   * Notes by userId that no booking has carried through yet. If booking with a note fails and the
   * contact is then added without one, a new question about the rules brings the old note back.
   */
  private readonly unsentNotes = new Map<string, string>();

  /**
   * The name is made once from the first address and stays, even when the address changes later.
   */
  constructor(private shownAddress: AppointmentAddress) {
    super(nameOfAppointment(shownAddress), () => this.loadWhereItStands());
  }

  get address(): AppointmentAddress {
    return this.shownAddress;
  }

  get id(): string {
    return this.address.id;
  }

  /** While the page is open, `ask` puts the question whether to book anyway. Gives the function that ends this. */
  askAboutRules(ask: (booking: RefusedBooking) => void): () => void {
    this.putQuestion = ask;
    return () => (this.putQuestion = undefined);
  }

  /** The editor may have booked the appointment anew, under other ids. */
  override concerns({ id, oldId, bookingId }: CalendarItem): boolean {
    // An appointment booked anew from id 7 to 9 arrives with id 9 and oldId 7, so a page still at
    // 7 recognises it. The check of bookingId for a value keeps two appointments without one from
    // matching as undefined.
    return [id, oldId].includes(this.id) || (!!bookingId && bookingId === this.address.bookingId);
  }

  override follow(item: CalendarItem): void {
    // The address has to change before reading again, because loading takes it at its start.
    this.shownAddress = addressOf(item);
    void this.readAgain();
  }

  toggleDone(): void {
    const userIds = this.loaded.participants.map(({ userId }) => userId);
    // All participants get the same mark, so the last of several quick taps says everything and
    // the earlier ones needn't be sent.
    this.saveMarks(userIds, !isDone(this.loaded), true);
  }

  toggleMember(userId: string): void {
    const participant = this.loaded.participants.find((one) => one.userId === userId);
    // Goes out at once, without waiting for another tap: of saves that wait together only the last
    // is sent, and this one knows the mark of a single member.
    this.saveMarks([userId], !participant?.done);
  }

  removeMember(userId: string): void {
    this.save({
      kind: 'participants',
      change: changeParticipants((participants) => participants.filter((one) => one.userId !== userId)),
      // What is accepted is read when the save has its turn, not at the tap, so that it counts
      // what earlier saves have brought.
      send: () => cancelAppointment(toCalendarItem(this.accepted), userId),
      tellFailure: NotificationService.showFailure,
    });
  }

  /** Without a note the rules are asked first; with one the contact is booked against them. */
  addMember(contact: ContactEntry, note?: string): void {
    const { userId } = contact;
    const { participated } = this.loaded;
    if (note) this.unsentNotes.set(userId, note);
    // The change is applied to more than one state, for instance to the loaded and later to the
    // accepted one. A contact who is already in the list is therefore not put in twice.
    this.save({
      kind: 'participants',
      change: changeParticipants((participants) =>
        participants.some((one) => one.userId === userId)
          ? participants
          : [mapParticipant({ userId, participated, notes: note }, contact), ...participants],
      ),
      send: () => this.book(contact, note),
      tellFailure: (error) => this.tellBookingFailure(error),
    });
  }

  /**
   * The named fields come after the spread so that they win over fields of the same name. With
   * showExpiredWarning false, isOverdue gives false whatever the date.
   */
  describe(appointment: Appointment): ShownActivity {
    return {
      ...appointment,
      dueDate: appointment.date,
      isMultiUserTask: isShared(appointment),
      maxNumberOfMembers: appointment.maxParticipants,
      enrolledMembers: appointment.participants,
      done: isDone(appointment),
      showExpiredWarning: false,
    };
  }

  protected toItem(appointment: Appointment): CalendarItem {
    return toCalendarItem(appointment);
  }

  /** Whoever has booked it anew may have moved it: the screens below still show it as it was. */
  private async loadWhereItStands(): Promise<Appointment> {
    const address = this.shownAddress;
    const loaded = await loadAppointment(address);
    // While this load ran, follow may have set a newer address. The comparison is by reference,
    // and the older answer must not overwrite it.
    if (address !== this.shownAddress) return loaded;
    this.shownAddress = loaded.address;
    if (address.id !== loaded.address.id) {
      EventAggregatorService.publishServiceErrored(address.id);
      const { data } = this.getCurrent();
      // This is still what the page showed before this answer. On a first load there is nothing to
      // compare, so a changed id is enough for the notice; later it takes a real move.
      const seen = toCalendarItem(data ?? loaded);
      if (!data || isMoved(loaded, seen)) NotificationService.showInfo(explainMove(loaded, seen));
    }
    return loaded;
  }

  private saveMarks(userIds: string[], done: boolean, mayFollow = false): void {
    // With marks of { a: true }, a becomes done and b keeps its own mark. The ?? lets a mark of
    // false count, which || would pass over.
    const marks = Object.fromEntries(userIds.map((userId) => [userId, done]));
    // The two kinds differ so that a single mark never joins a waiting mark of all: save sends the
    // waiting one first.
    this.save({
      kind: mayFollow ? 'all marks' : 'one mark',
      change: changeParticipants((participants) =>
        participants.map((one) => ({ ...one, done: marks[one.userId] ?? one.done })),
      ),
      send: () => markParticipants(toCalendarItem(this.accepted), marks),
      mayFollow,
      tellFailure: NotificationService.showFailure,
    });
  }

  private async book(contact: ContactEntry, note?: string): Promise<void> {
    const { userId, text } = contact;
    const { eventTypeId: serviceId = '', assignedTo: staffId = '', ...appointment } = this.accepted;
    const { startTime, liveEvent, notes, instructions, participated } = appointment;
    // A note means that the staff member has decided, so the rules aren't asked again. Otherwise
    // bookAnyway would lead back to the same question.
    if (!note) {
      const check = await checkServiceBooking({ serviceId, staffId, startTime, liveEvent }, userId);
      if (!check.canBook)
        throw new RulesBroken({
          ...explainBookingCheck(text, check),
          userId,
          note: this.unsentNotes.get(userId),
          bookAnyway: (reason) => this.addMember(contact, reason),
        });
    }
    const endTime = appointment.bookingIntervalIsForStaff ? undefined : appointment.endTime;
    const service = { serviceId, staffId, startTime, endTime, notes, instructions, liveEvent };
    // Nobody joins at an hour that the others have left
    await beforeSaving(loadUnmoved(toCalendarItem(this.accepted)));
    const shop = await beforeSaving(getServiceShop());
    await shop.book(service, { userId, participated, notes: note });
    // Reached only when the booking went through; after a failure the note is kept for the next
    // try.
    this.unsentNotes.delete(userId);
  }

  /**
   * Contacts are booked one save at a time, so each refusal is told for its own contact.
   */
  private tellBookingFailure(error: unknown): void {
    const { tooManyParticipants } = classBookingResults;
    if (error instanceof RulesBroken) {
      // The page was left, so that nobody can be asked; but the staff member takes the contact for booked
      if (this.putQuestion) this.putQuestion(error.booking);
      else NotificationService.showErrorSticky(error.message);
    } else if (error instanceof BookingRefused && error.result === tooManyParticipants) {
      NotificationService.showError(t(texts.classPlacesAtMaximum, this.loaded.maxParticipants));
    } else {
      NotificationService.showFailure(error);
    }
  }
}

/**
 * Gives a new appointment and leaves the old one untouched, since the accepted state is still
 * needed if the save fails.
 */
const changeParticipants =
  (change: (participants: ActivityMember[]) => ActivityMember[]) =>
  (latest: Appointment): Appointment => ({ ...latest, participants: change(latest.participants) });
