/*
 * Brings task types and services into the one shape that the form works with and returns them as a
 * single list sorted by name, ignoring case.
 */
import { getNormalizedTaskTypes } from '@/services/agenda/getNormalizedTaskTypes';
import { appointmentTypes, type FacilityService } from '@/services/domain/calendar';
import type { TaskType } from '@/services/domain/tasks';

import type { ActivityType } from './ActivityForm';

const ofTask = (type: TaskType): ActivityType => ({
  ...type,
  appointmentType: appointmentTypes.task,
  text: type.taskName,
});

/**
 * The name and the maximum are taken out and put back under the task's field names, so later code
 * reads both kinds alike.
 */
const ofService = ({ name, maxNumberOfParticipants, ...service }: FacilityService): ActivityType => ({
  ...service,
  appointmentType: appointmentTypes.service,
  taskName: name,
  text: name,
  maxNumberOfMembers: maxNumberOfParticipants,
});

/**
 * A missing name counts as empty instead of failing in `toLowerCase`.
 */
const sortKey = ({ taskName }: ActivityType) => (taskName ?? '').toLowerCase();

/** The facility's kinds of tasks, those of the platform that it lacks, and its services, by their names. */
export const listActivityTypes = (
  ofFacility: TaskType[],
  ofPlatform: TaskType[],
  services: FacilityService[],
): ActivityType[] =>
  [...getNormalizedTaskTypes(ofFacility, ofPlatform).map(ofTask), ...services.map(ofService)].sort((a, b) =>
    sortKey(a).localeCompare(sortKey(b)),
  );
