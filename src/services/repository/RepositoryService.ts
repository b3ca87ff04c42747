import { getApiDate, getApiDateTime, getApiPartitionDate } from './apiDates';
import { applicationCalls } from './calls/applicationCalls';
import { availabilityCalls } from './calls/availabilityCalls';
import { biometricCalls } from './calls/biometricCalls';
import { calendarCalls } from './calls/calendarCalls';
import { classCalls } from './calls/classCalls';
import { contactCalls } from './calls/contactCalls';
import { groupCalls } from './calls/groupCalls';
import { loggedStaffCalls } from './calls/loggedStaffCalls';
import { messagingCalls } from './calls/messagingCalls';
import { phoneRecordCalls } from './calls/phoneRecordCalls';
import { serviceCalls } from './calls/serviceCalls';
import { sessionCalls } from './calls/sessionCalls';
import { settingsCalls } from './calls/settingsCalls';
import { staffCalls } from './calls/staffCalls';
import { startCalls } from './calls/startCalls';
import { taskCalls } from './calls/taskCalls';
import { platform } from './platform';

/** The data layer as screens see it: one object, put together from one file an area. */
export const RepositoryService = Object.assign(platform, {
  getApiDate,
  getApiDateTime,
  getApiPartitionDate,
  ...applicationCalls,
  ...availabilityCalls,
  ...biometricCalls,
  ...calendarCalls,
  ...classCalls,
  ...contactCalls,
  ...groupCalls,
  ...loggedStaffCalls,
  ...messagingCalls,
  ...phoneRecordCalls,
  ...serviceCalls,
  ...sessionCalls,
  ...settingsCalls,
  ...staffCalls,
  ...startCalls,
  ...taskCalls,
});
