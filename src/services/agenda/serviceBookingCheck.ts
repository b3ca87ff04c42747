import { texts } from '@/i18n/texts';
import { bookingRefusals } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { explainRefusals, lacksProduct, listReasons } from './bookingRefusals';

/** What the facility's rules say about booking a contact into a service. */
export interface CanBookResult {
  canBook: boolean;
  /** The contact could be sold a product and booked then. */
  productRequired: boolean;
  /** What stands against it, one sentence a rule. */
  statuses: string[];
}

export interface ServiceToCheck {
  serviceId?: string;
  staffId?: string;
  startTime?: Date;
  liveEvent?: boolean;
}

const allowed: CanBookResult = { canBook: true, productRequired: false, statuses: [] };

/** Rules that classes alone have: a service names them for no reason of its own. */
const rulesOfClasses: readonly string[] = [
  bookingRefusals.activeBookingLimit,
  bookingRefusals.dailyBookingLimit,
  bookingRefusals.bookingClosed,
];

export function readBookingCheck(rules: readonly string[] = []): CanBookResult {
  const statuses = explainRefusals(rules.filter((rule) => !rulesOfClasses.includes(rule)));
  return statuses.length ? { canBook: false, productRequired: lacksProduct(rules), statuses } : allowed;
}

/** A check that fails stops nobody: the platform decides again when it books. */
export async function checkServiceBooking(
  { serviceId, staffId, startTime, liveEvent }: ServiceToCheck,
  userId: string,
): Promise<CanBookResult> {
  if (!serviceId || !staffId || !startTime) return allowed;
  try {
    const { data } = await RepositoryService.canBookService(serviceId, startTime, userId, staffId, liveEvent);
    return readBookingCheck(data?.status);
  } catch {
    return allowed;
  }
}

/** What the book-anyway sheet says about a refused contact. */
export const explainBookingCheck = (name: string, { statuses, productRequired }: CanBookResult) => ({
  message: listReasons(t(texts.cannotBookActivityForReasons, name), statuses, t(texts.bookActivityAnyway)),
  upselling: productRequired,
});
