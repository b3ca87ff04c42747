import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { bookingRefusals } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';

/** A booking that the rules speak against, for the staff member to decide. */
export interface RefusedBooking {
  userId: string;
  /** The reasons, and the question whether to book anyway. */
  message: string;
  /** The contact could be sold a product. */
  upselling: boolean;
  /** Written for an earlier try, which failed. */
  note?: string;
  /** The note says why. */
  bookAnyway: (note: string) => void;
}

/** In the order in which the sentences are listed. */
const sentences: [rule: string, text: TextKey][] = [
  [bookingRefusals.noPermissions, texts.refusedNoProduct],
  [bookingRefusals.wrongPermissions, texts.refusedNotInGroup],
  [bookingRefusals.activeBookingLimit, texts.refusedActiveMaximum],
  [bookingRefusals.dailyBookingLimit, texts.refusedDailyMaximum],
  [bookingRefusals.userNotHotOrMember, texts.refusedNotMemberNorHot],
  [bookingRefusals.bookingClosed, texts.bookingsClosed],
  [bookingRefusals.noProductActive, texts.refusedProductUnusable],
  [bookingRefusals.noUnits, texts.refusedNoUnits],
  [bookingRefusals.noUnitsDay, texts.refusedDailyMaximum],
  [bookingRefusals.noUnitsWeek, texts.refusedWeeklyMaximum],
  [bookingRefusals.noProductsCompatibleDate, texts.refusedBeyondProductExpiry],
];

/** Why a booking check refuses a contact: one sentence for each rule that it names. */
export const explainRefusals = (rules: readonly string[]): string[] =>
  sentences.filter(([rule]) => rules.includes(rule)).map(([, text]) => t(text));

/** The contact could be sold a product and booked then. */
export const lacksProduct = (rules: readonly string[]): boolean =>
  rules.includes(bookingRefusals.noPermissions);

/** What the book-anyway sheet says. */
export const listReasons = (heading: string, reasons: readonly string[], question: string): string =>
  [heading, ...reasons.map((reason) => `- ${reason}`), '', question].join('\n');
