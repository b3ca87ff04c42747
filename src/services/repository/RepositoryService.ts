import { getApiDate, getApiDateTime, getApiPartitionDate } from './apiDates';
import { applicationCalls } from './calls/applicationCalls';
import { availabilityCalls } from './calls/availabilityCalls';
import { biometricCalls } from './calls/biometricCalls';
import { calendarCalls } from './calls/calendarCalls';
import { classCalls } from './calls/classCalls';
import { contactCalls } from './calls/contactCalls';
import { exerciseLibraryCalls } from './calls/exerciseLibraryCalls';
import { groupCalls } from './calls/groupCalls';
import { loggedStaffCalls } from './calls/loggedStaffCalls';
import { messagingCalls } from './calls/messagingCalls';
import { phoneRecordCalls } from './calls/phoneRecordCalls';
import { physicalActivityCalls } from './calls/physicalActivityCalls';
import { serviceCalls } from './calls/serviceCalls';
import { sessionCalls } from './calls/sessionCalls';
import { settingsCalls } from './calls/settingsCalls';
import { staffCalls } from './calls/staffCalls';
import { startCalls } from './calls/startCalls';
import { taskCalls } from './calls/taskCalls';
import { trainingPlanCalls } from './calls/trainingPlanCalls';
import { trainingProgramCalls } from './calls/trainingProgramCalls';
import { workoutSessionCalls } from './calls/workoutSessionCalls';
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
  ...exerciseLibraryCalls,
  ...groupCalls,
  ...loggedStaffCalls,
  ...messagingCalls,
  ...phoneRecordCalls,
  ...physicalActivityCalls,
  ...serviceCalls,
  ...sessionCalls,
  ...settingsCalls,
  ...staffCalls,
  ...startCalls,
  ...taskCalls,
  ...trainingPlanCalls,
  ...trainingProgramCalls,
  ...workoutSessionCalls,
});
