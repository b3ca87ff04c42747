import type { ValueOf } from './tables';
import type { constraintTypes, UnitFormat } from './training';

export const biometricTypes = {
  userWeight: 'UserWeight',
  trainingExpertise: 'TrainingExpertise',
} as const;
export type BiometricType = ValueOf<typeof biometricTypes>;

export interface BiometricDescriptor {
  unitOfMeasure?: string;
  /** The values that may be chosen, where the value is not free. */
  finiteSetValues?: { label: string; value: string | number }[];
  constraintType?: ValueOf<typeof constraintTypes>;
  inc?: number;
  min?: number;
  max?: number;
  unitOfMeasureString?: string;
  measurementUnitFormat?: UnitFormat;
}

/** A member's last value of one kind. */
export interface BiometricMeasurement {
  /** A value of `biometricTypes`, or another kind. */
  type: string;
  biometricDescriptorId: string;
  measureDescriptorId?: string;
  value: string | number;
  displayValue?: string;
  measuredOn: Date;
  extData?: Map<string, string>;
  /** Only when the same answer holds that measurement too. */
  relatedPercBiometricDescriptorId?: string;
  descriptor?: BiometricDescriptor;
}

export interface LastBiometricMeasurements {
  lastMeasurements: BiometricMeasurement[];
}

export interface BiometricDescription {
  type: string;
  biometricDescriptorId: string;
  name?: string;
  descriptor?: BiometricDescriptor;
}

/** What a member can be measured for, by measurement. */
export interface MeasurementDescriptorList {
  measurements: { id: string; biometrics: BiometricDescription[] }[];
}

export interface BiometricValue {
  biometricDescriptorId: string;
  value: string | number;
  measurementUnit?: string;
}

/** A measurement or a functional test that a task can ask for. */
export interface NamedType {
  id: string;
  name: string;
}
