/*
 * Answers with a member's latest body measurements and takes in new ones. What can be measured
 * comes from measurementTypes, where one measurement holds several quantities; the values lie in
 * the world's list, one entry for each quantity. saveMeasurement appends to that list and
 * lastMeasurements searches it from the end, so a saved value shows at the next call.
 */
import { readDay, timeText } from '../days';
import type { Call } from '../http/Call';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { measurementTypes } from '../world/measurements';
import { permissions } from '../world/permissions';
import { stableId } from '../world/random';
import { findMember } from './contacts';

/**
 * The id is made from the name, so a renamed test gets another id.
 */
const functionalTests = ['Twelve-minute run', 'Sit and reach', 'Grip strength', 'Plank', 'Step test'].map(
  (name) => ({
    id: stableId(`functional test ${name}`),
    name,
  }),
);

/** The last value of every quantity, once each. */
function lastMeasurements(call: Call) {
  const { userId } = findMember(call, { userId: call.params.userId });
  const justThese = call.body.texts('justThese');
  const found = new Map<string, object>();
  for (const { id, biometrics } of measurementTypes) {
    // rest carries the quantity's other fields, the descriptor among them, into the answer
    // unchanged.
    for (const { type, name, biometricDescriptorId, ...rest } of biometrics) {
      const last = call.world.measurements.findLast(
        (one) => one.userId === userId && one.biometricDescriptorId === biometricDescriptorId,
      );
      // Several measurements may contain the same type: the first in measurementTypes that has a
      // value wins. An empty justThese asks for all types.
      if (!last || found.has(type) || (justThese.length > 0 && !justThese.includes(type))) continue;
      found.set(type, {
        type,
        biometricDescriptorId,
        measureDescriptorId: id,
        value: last.value,
        displayValue: displayValue(last.value, rest.descriptor),
        measuredOn: timeText(last.measuredOn),
        extData: {},
        ...rest,
      });
    }
  }
  return { lastMeasurements: [...found.values()] };
}

interface Choices {
  finiteSetValues?: { displayValue: string; valueId: number }[];
}

/**
 * A quantity with fixed choices shows the words of its choice: value 2 gives the text listed under
 * valueId 2. Without choices, or without a match, it shows "2".
 */
const displayValue = (value: number, { finiteSetValues }: Choices): string =>
  finiteSetValues?.find((one) => one.valueId === value)?.displayValue ?? String(value);

function saveMeasurement(call: Call) {
  call.requirePermission(permissions.manageMembers);
  const { userId } = findMember(call, { userId: call.params.userId });
  // Only checks that the measurement is known; its id is not stored with the values.
  const measurement = measurementTypes.find(({ id }) => id === call.body.text('measureDescriptorId'));
  if (!measurement) throw refuse.invalid('Unknown measurement.', 'measureDescriptorId');
  // The T in place of the space gives the standard form, which Date reads as local time when no
  // offset follows.
  const date = call.body.text('measurementDate');
  // The offset may be missing: then it is the time of the place.
  const measuredOn = new Date(date.replace(' ', 'T'));
  // Both checks are needed: the text must yield a day for readDay and a real time for Date.
  if (!readDay(date) || Number.isNaN(measuredOn.getTime())) {
    throw refuse.invalid('The date is not valid.', 'measurementDate');
  }
  // All values are read before any is stored, so one that is refused leaves nothing half saved.
  // They share one time.
  const values = call.body.records('biometrics').map((one) => ({
    userId,
    biometricDescriptorId: one.text('biometricDescriptorId'),
    value: one.number('value'),
    measuredOn,
  }));
  if (values.length === 0) throw refuse.required('biometrics');
  call.world.measurements.push(...values);
}

/**
 * The member's route gives the measurements in full, the facility's only their ids and names.
 */
export const biometricsArea: Area = {
  'POST general/{fu}/biometrics/user/{userId}/LastBiometricsMeasurements': lastMeasurements,
  'POST general/{fu}/biometrics/user/{userId}/MeasurementsDescriptorList': () => ({
    measurements: measurementTypes,
  }),
  'POST general/{fu}/biometrics/user/{userId}/SaveBiometricMeasurement': saveMeasurement,
  'POST general/{fu}/biometrics/facility/{fid}/Measurements': () => ({
    measurements: measurementTypes.map(({ id, name }) => ({ id, name })),
  }),
  'POST general/{fu}/training/facility/{fid}/PhysicalActivityTestTypes': () => ({
    items: functionalTests,
    totalCount: functionalTests.length,
  }),
};
