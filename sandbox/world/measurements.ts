/*
 * Describes what can be measured on a member and makes up past values for those who train by a
 * programme. `measurementTypes` turns the table of quantities into descriptors, and
 * `createMeasurements` produces dated values. The two meet only in `idOf`: both derive a
 * descriptor's id from the type's name, so a type has to be spelled alike in both places.
 */
import type { Member } from './members';
import { Random, stableId } from './random';

export interface Measurement {
  userId: string;
  biometricDescriptorId: string;
  value: number;
  measuredOn: Date;
}

interface Quantity {
  type: string;
  name: string;
  unitOfMeasure: string;
  unit: string;
  inc: number;
  range: [min: number, max: number];
  /** The same as a share of the whole, measured with it. */
  share?: string;
}

/**
 * The long unit is the short one with a capital, so 'kg' gives 'Kg' and 'bpm' gives 'Bpm'; only
 * '%' has a word of its own.
 */
const quantity = (
  type: string,
  name: string,
  unit: string,
  inc: number,
  range: [number, number],
  share?: string,
) => ({
  type,
  name,
  unitOfMeasure: unit === '%' ? 'Percent' : unit.charAt(0).toUpperCase() + unit.slice(1),
  unit,
  inc,
  range,
  share,
});

/**
 * Used in two measurements, where it gets the same descriptor id, so one weight value belongs to
 * both.
 */
const weight = quantity('UserWeight', 'Weight', 'kg', 0.1, [20, 300]);

/** Each under the id that the platform gives it everywhere: by it the app knows its icon. */
const quantities: [id: string, measurement: string, ...Quantity[]][] = [
  ['5360af9c-70a4-4084-9d95-3e311be87ecd', 'Weight', weight],
  ['5360af9c-70a4-4084-9d95-3e311be87ece', 'Height', quantity('Height', 'Height', 'cm', 1, [100, 230])],
  [
    '5360af9c-70a4-4084-9d95-3e311be87ec4',
    'Waist and hips',
    quantity('Waist', 'Waist', 'cm', 1, [40, 250]),
    quantity('Hips', 'Hips', 'cm', 1, [40, 250]),
  ],
  [
    '5360af9c-70a4-4084-9d95-3e311be87fc4',
    'Body composition',
    weight,
    quantity('FatMass', 'Fat mass', 'kg', 0.1, [1, 200], 'FatMassShare'),
    quantity('FatMassShare', 'Fat mass', '%', 0.1, [2, 70]),
    quantity('MuscleMass', 'Muscle mass', 'kg', 0.1, [5, 150]),
  ],
  [
    '5360af9c-70a4-4084-9d95-3e311be87ec9',
    'Resting heart rate',
    quantity('RestingHr', 'Resting heart rate', 'bpm', 1, [30, 120]),
  ],
  [
    '5360af9c-70a4-4084-9d95-3e311be87fc3',
    'Blood pressure',
    quantity('Systolic', 'Systolic', 'mmHg', 1, [70, 250]),
    quantity('Diastolic', 'Diastolic', 'mmHg', 1, [40, 150]),
  ],
];

const idOf = (type: string) => stableId(`biometric ${type}`);

/**
 * Built by hand because it is a choice from a list, where `biometric` describes a range with
 * steps. Value ids start at 1, so 'Advanced' is 3.
 */
const expertise = {
  type: 'TrainingExpertise',
  biometricDescriptorId: idOf('TrainingExpertise'),
  name: 'Training experience',
  relatedPercBiometricDescriptorId: undefined,
  descriptor: {
    unitOfMeasure: 'None',
    unitOfMeasureString: '',
    constraintType: 'FinitSet',
    measurementUnitFormat: 'FrmtNumber',
    finiteSetValues: ['Beginner', 'Intermediate', 'Advanced'].map((displayValue, index) => ({
      displayValue,
      valueId: index + 1,
    })),
  },
};

/**
 * A step below 1 asks for one decimal, so weight shows as 71.3 and height as a whole number.
 * `share` must name the type of another quantity, as fat mass does with 'FatMassShare'; without it
 * the related id stays undefined.
 */
const biometric = ({ type, name, unitOfMeasure, unit, inc, range: [min, max], share }: Quantity) => ({
  type,
  biometricDescriptorId: idOf(type),
  name,
  relatedPercBiometricDescriptorId: share && idOf(share),
  descriptor: {
    unitOfMeasure,
    unitOfMeasureString: unit,
    constraintType: 'DiscreteRange',
    measurementUnitFormat: inc < 1 ? 'FrmtSingle1Digit' : 'FrmtNumber',
    inc,
    min,
    max,
    finiteSetValues: undefined,
  },
});

/** What can be measured. The same quantity may be part of several measurements. */
export const measurementTypes = [
  ...quantities.map(([id, name, ...measured]) => ({ id, name, biometrics: measured.map(biometric) })),
  // No task can ask for it: the app leaves it out by this id.
  { id: '4c4fa7af-43bc-4dcc-af6d-8dd4e054fdb7', name: expertise.name, biometrics: [expertise] },
];

/** Experience and weight of those who train by a programme, the weight month by month. */
export function createMeasurements(
  trainees: { member: Member; expertise: number }[],
  now: Date,
): Measurement[] {
  return trainees.flatMap(({ member: { userId, gender }, expertise: level }) => {
    // Seeded by user, so one trainee's values do not depend on who else is in the list.
    const random = new Random(`measurements ${userId}`);
    // Date carries months below zero into the year before: five months before 10 March is 10
    // October. A day that the month lacks runs over into the next, so one month before 31 March
    // falls in early March.
    const monthsAgo = (count: number) =>
      new Date(now.getFullYear(), now.getMonth() - count, now.getDate(), 10, 15);
    // Rounds to one decimal: 71.26 becomes 712.6, then 713, then 71.3.
    const one = (type: string, value: number, measuredOn: Date): Measurement => ({
      userId,
      biometricDescriptorId: idOf(type),
      value: Math.round(value * 10) / 10,
      measuredOn,
    });
    // Everyone but 'F' gets the second range, 'O' included; height below does the same.
    const kilos = gender === 'F' ? random.between(55, 80) : random.between(68, 102);
    // Seven values each, weights from oldest to newest. From a base of 70 they fall 0.4 a month,
    // 72 five months ago to 70.4 last month, before the random part is added.
    return [
      one('TrainingExpertise', level, monthsAgo(6)),
      one('Height', gender === 'F' ? random.between(155, 178) : random.between(168, 194), monthsAgo(6)),
      ...[5, 4, 3, 2, 1].map((months) =>
        one('UserWeight', kilos + months * 0.4 + random.next(), monthsAgo(months)),
      ),
    ];
  });
}
