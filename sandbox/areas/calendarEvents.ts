/*
 * Serves details and participants for an id that may belong to a class or to an appointment. Each
 * handler looks for a class on that day first and turns to the appointments only when there is
 * none; the answer is then built by the area concerned.
 */
import type { Call } from '../http/Call';
import type { Area } from '../http/Router';
import { classDetail, classParticipants, findOccurrence } from './classes';
import { appointmentDetail, appointmentParticipants, findAppointmentOn } from './services';

/** The older calls that take the id of a class or of an appointment alike. */
export const calendarEventsArea: Area = {
  'POST general/{fu}/core/calendarevent/{eventId}/Details': (call) => {
    const { eventId, day } = addressed(call);
    const occurrence = findOccurrence(call, eventId, day);
    return occurrence
      ? classDetail(call, occurrence)
      : appointmentDetail(call, findAppointmentOn(call, eventId, day));
  },
  'POST general/{fu}/core/calendarevent/{eventId}/Participants': (call) => {
    const { eventId, day } = addressed(call);
    const occurrence = findOccurrence(call, eventId, day);
    return occurrence
      ? classParticipants(call, occurrence)
      : appointmentParticipants(call, findAppointmentOn(call, eventId, day));
  },
};

/**
 * Stands below its users without harm: the handlers call it only when a request comes in, after
 * the file has been loaded.
 */
const addressed = ({ params, body }: Call) => ({ eventId: params.eventId, day: body.day('partitionDate') });
