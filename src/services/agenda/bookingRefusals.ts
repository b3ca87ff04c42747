import type { TextKey } from '@/i18n/TextKey';
import { bookingRefusals } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

/** In the order in which the sentences are listed. */
const sentences: [rule: string, text: TextKey][] = [
  [bookingRefusals.noPermissions, 'S458'],
  [bookingRefusals.wrongPermissions, 'S459'],
  [bookingRefusals.activeBookingLimit, 'S547'],
  [bookingRefusals.dailyBookingLimit, 'S463'],
  [bookingRefusals.userNotHotOrMember, 'S460'],
  [bookingRefusals.bookingClosed, 'S548'],
  [bookingRefusals.noProductActive, 'S461'],
  [bookingRefusals.noUnits, 'S462'],
  [bookingRefusals.noUnitsDay, 'S463'],
  [bookingRefusals.noUnitsWeek, 'S464'],
  [bookingRefusals.noProductsCompatibleDate, 'S518'],
];

/** Why a booking check refuses a contact: one sentence for each rule that it names. */
export const explainRefusals = (rules: readonly string[]): string[] =>
  sentences.filter(([rule]) => rules.includes(rule)).map(([, text]) => I18nService.t(text));

/** The contact could be sold a product and booked then. */
export const lacksProduct = (rules: readonly string[]): boolean =>
  rules.includes(bookingRefusals.noPermissions);

/** What the book-anyway sheet says. */
export const listReasons = (heading: string, reasons: readonly string[], question: string): string =>
  [heading, ...reasons.map((reason) => `- ${reason}`), '', question].join('\n');
