import { readDay, timeText } from '../days';
import type { Call } from '../http/Call';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { permissions } from '../world/permissions';
import { stableId } from '../world/random';
import { findMember } from './contacts';

const expertiseLevels = ['Beginner', 'Intermediate', 'Advanced'].map((displayValue, index) => ({
  displayValue,
  valueId: index + 1,
}));

/** What can be measured. Weight stands alone under a measurement of its own. */
const measurements = [
  {
    name: 'Weight',
    biometrics: [
      {
        type: 'UserWeight',
        name: 'Weight',
        descriptor: {
          unitOfMeasure: 'Kg',
          unitOfMeasureString: 'kg',
          constraintType: 'DiscreteRange',
          measurementUnitFormat: 'FrmtSingle1Digit',
          inc: 0.1,
          min: 20,
          max: 300,
        },
      },
    ],
  },
  {
    name: 'Training experience',
    biometrics: [
      {
        type: 'TrainingExpertise',
        name: 'Training experience',
        descriptor: {
          unitOfMeasure: 'None',
          unitOfMeasureString: '',
          constraintType: 'FinitSet',
          measurementUnitFormat: 'FrmtNumber',
          finiteSetValues: expertiseLevels,
        },
      },
    ],
  },
  {
    name: 'Waist and hips',
    biometrics: ['Waist', 'Hips'].map((name) => ({
      type: name,
      name,
      descriptor: {
        unitOfMeasure: 'Cm',
        unitOfMeasureString: 'cm',
        constraintType: 'DiscreteRange',
        measurementUnitFormat: 'FrmtNumber',
        inc: 1,
        min: 40,
        max: 250,
      },
    })),
  },
].map(({ name, biometrics }) => ({
  id: stableId(`measurement ${name}`),
  name,
  biometrics: biometrics.map((one) => ({ ...one, biometricDescriptorId: stableId(`biometric ${one.name}`) })),
}));

const functionalTests = ['Twelve-minute run', 'Sit and reach', 'Grip strength', 'Plank', 'Step test'].map(
  (name) => ({
    id: stableId(`functional test ${name}`),
    name,
  }),
);

function lastMeasurements(call: Call) {
  const { userId } = findMember(call, { userId: call.params.userId });
  const justThese = call.body.texts('justThese');
  return {
    lastMeasurements: measurements.flatMap(({ id, biometrics }) =>
      biometrics.flatMap(({ type, biometricDescriptorId, descriptor }) => {
        const last = call.world.measurements.findLast(
          (one) => one.userId === userId && one.biometricDescriptorId === biometricDescriptorId,
        );
        if (!last || (justThese.length > 0 && !justThese.includes(type))) return [];
        return {
          type,
          biometricDescriptorId,
          measureDescriptorId: id,
          value: last.value,
          displayValue: String(last.value),
          measuredOn: timeText(last.measuredOn),
          extData: {},
          descriptor,
        };
      }),
    ),
  };
}

function saveMeasurement(call: Call) {
  call.requirePermission(permissions.manageMembers);
  const { userId } = findMember(call, { userId: call.params.userId });
  const measurement = measurements.find(({ id }) => id === call.body.text('measureDescriptorId'));
  if (!measurement) throw refuse.invalid('Unknown measurement.', 'measureDescriptorId');
  const date = call.body.text('measurementDate');
  // The offset may be missing: then it is the time of the place.
  const measuredOn = new Date(date.replace(' ', 'T'));
  if (!readDay(date) || Number.isNaN(measuredOn.getTime())) {
    throw refuse.invalid('The date is not valid.', 'measurementDate');
  }
  const values = call.body.records('biometrics').map((one) => ({
    userId,
    biometricDescriptorId: one.text('biometricDescriptorId'),
    value: one.number('value'),
    measuredOn,
  }));
  if (values.length === 0) throw refuse.required('biometrics');
  call.world.measurements.push(...values);
}

export const biometricsArea: Area = {
  'POST general/{fu}/biometrics/user/{userId}/LastBiometricsMeasurements': lastMeasurements,
  'POST general/{fu}/biometrics/user/{userId}/MeasurementsDescriptorList': () => ({ measurements }),
  'POST general/{fu}/biometrics/user/{userId}/SaveBiometricMeasurement': saveMeasurement,
  'POST general/{fu}/biometrics/facility/{fid}/Measurements': () => ({
    measurements: measurements.map(({ id, name }) => ({ id, name })),
  }),
  'POST general/{fu}/training/facility/{fid}/PhysicalActivityTestTypes': () => ({
    items: functionalTests,
    totalCount: functionalTests.length,
  }),
};
