import type { ClassSettings, FacilityClassSettings } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

/** How the facility runs its classes. */
export interface ClassRules {
  penaltiesEnabled: boolean;
  checkInEnabled: boolean;
  /** How long before the start the check-in opens; none while it never does. */
  checkInStartMinutesInAdvance?: number;
}

/** Fails on settings that can't be read. */
export function readClassRules(settings: FacilityClassSettings | undefined): ClassRules {
  const text = settings?.useChainSettings ? settings.chainSettings : settings?.clubSettings;
  const { penalties, booking }: ClassSettings = JSON.parse(text || '{}');
  const checkInEnabled = booking?.checkInEnabled === true;
  return {
    penaltiesEnabled: penalties?.enabled === true,
    checkInEnabled,
    checkInStartMinutesInAdvance: checkInEnabled ? getMinutesInAdvance(booking) : undefined,
  };
}

const minutesOf: Record<string, number | undefined> = { Days: 1440, Hours: 60 };

function getMinutesInAdvance({
  checkInStartTimeInAdvanceValue,
  checkInStartTimeInAdvanceType = '',
}: NonNullable<ClassSettings['booking']>): number | undefined {
  // What is no number must not pass for 0: then the check-in would open with the class
  const value = Number.parseFloat(String(checkInStartTimeInAdvanceValue));
  return Number.isInteger(value) ? value * (minutesOf[checkInStartTimeInAdvanceType] ?? 1) : undefined;
}

/** From so many minutes before its start a class counts as started. */
const EARLY = 15;

/** What can be done at the class at the given moment. */
export function getClassPhase(
  {
    startTime,
    endTime,
    checkInStartMinutesInAdvance: advance,
  }: Pick<ClassRules, 'checkInStartMinutesInAdvance'> & { startTime: Date; endTime: Date },
  now = new Date(),
) {
  const minutesToStart = I18nService.dateDiff(startTime, now, 'minutes');
  const hasCheckInStarted = advance !== undefined && minutesToStart < advance;
  return {
    hasStarted: minutesToStart < EARLY,
    hasCheckInStarted,
    canCheckIn: hasCheckInStarted && now < endTime,
  };
}
export type ClassPhase = ReturnType<typeof getClassPhase>;
