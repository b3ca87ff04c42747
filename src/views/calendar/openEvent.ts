import { phoneCalendar } from '@/device/calendar';
import { getClassId } from '@/services/agenda/findUpdatedClass';
import { type CalendarItem, eventTypes, onDeleteGoBackToView } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { getApiPartitionDate } from '@/services/repository/apiDates';

/** An event of the phone's own opens in the phone's dialog; `onChanged` tells that it was not only looked at. */
export function openEvent(
  { id, type, bookingId, date, partitionDate = getApiPartitionDate(date) }: CalendarItem,
  onChanged: () => void,
): void {
  const { home } = onDeleteGoBackToView;
  if (type === eventTypes.task) NavigationService.goToTaskDetail(id, home);
  else if (type === eventTypes.service)
    NavigationService.goToServiceDetail(id, partitionDate, home, bookingId);
  else if (type === eventTypes.class) NavigationService.goToClassDetail(getClassId(id), partitionDate);
  else void openPhoneEvent(id, onChanged);
}

async function openPhoneEvent(id: string, onChanged: () => void): Promise<void> {
  try {
    if (await phoneCalendar.openEvent(id)) onChanged();
  } catch (error) {
    // The phone's event may have been deleted since it was listed
    NotificationService.showFailure(error);
  }
}
