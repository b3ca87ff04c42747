import { mapTask } from '@/services/repository/mappers/taskMappers';

import { mapClass, mapNativeCalendarEvent, mapService, mapServices } from './activityMapping';
import { updateUsersLastInteractionDate, updateUsersTaskCounter } from './contactRows';
import { getAvailabilityTypeTextAndIcon } from './getAvailabilityTypeTextAndIcon';
import { hasOldServicesBooking, isFacilityEnabledForServicesBooking } from './serviceBookingSettings';
import { sortTasks } from './sortTasks';

/** What every screen of activities needs. */
export const TaskUtils = {
  mapTask,
  mapService,
  mapServices,
  mapClass,
  mapNativeCalendarEvent,
  sortTasks,
  updateUsersLastInteractionDate,
  updateUsersTaskCounter,
  hasOldServicesBooking,
  isFacilityEnabledForServicesBooking,
  getAvailabilityTypeTextAndIcon,
};
