/*
 * Turns the platform's answers about body measurements into the app's types. The Raw types
 * describe what comes in where it differs: dates as text, extra data as a plain object, choices
 * under other names. Both exported mappers send descriptors through mapDescriptor, so choices look
 * the same in measurements and in the list of what can be measured. Missing lists become empty
 * ones.
 */
import type {
  BiometricDescription,
  BiometricDescriptor,
  BiometricMeasurement,
  LastBiometricMeasurements,
  MeasurementDescriptorList,
} from '@/services/domain/biometrics';
import { dateFormats, I18nService } from '@/services/I18nService';

type RawDescriptor = Omit<BiometricDescriptor, 'finiteSetValues'> & {
  finiteSetValues?: { displayValue: string; valueId: string | number }[];
};

type RawMeasurement = Omit<BiometricMeasurement, 'measuredOn' | 'extData' | 'descriptor'> & {
  measuredOn?: string;
  extData?: Record<string, string>;
  descriptor?: RawDescriptor;
};

type RawDescription = Omit<BiometricDescription, 'descriptor'> & { descriptor?: RawDescriptor };

/**
 * Renames each choice, { displayValue: 'Beginner', valueId: 1 } becoming { label: 'Beginner',
 * value: 1 }. A missing descriptor or missing choices stay undefined, so "no choices given"
 * remains distinct from an empty list.
 */
const mapDescriptor = (descriptor: RawDescriptor | undefined): BiometricDescriptor | undefined =>
  descriptor && {
    ...descriptor,
    finiteSetValues: descriptor.finiteSetValues?.map(({ displayValue, valueId }) => ({
      label: displayValue,
      value: valueId,
    })),
  };

export function mapGetLastBiometricsMeasurementsResponse(answer: {
  lastMeasurements?: RawMeasurement[];
}): LastBiometricMeasurements {
  const measurements = answer.lastMeasurements ?? [];
  // Collected before the rows are mapped, since a row may point to one further down. With rows
  // 'weight' and 'level', a link to 'level' is kept and one to 'fat' becomes undefined, so a link
  // that is left leads to a row of this answer.
  const measured = new Set(measurements.map((one) => one.biometricDescriptorId));
  return {
    lastMeasurements: measurements.map((measurement) => {
      const { measuredOn, relatedPercBiometricDescriptorId: related } = measurement;
      // Read as entries so that an absent and an empty object end alike, as undefined; a Map that
      // is there has at least one entry.
      const extData = Object.entries(measurement.extData ?? {});
      return {
        ...measurement,
        measuredOn: measuredOn ? I18nService.parseDate(measuredOn, dateFormats.apiDateTime) : new Date(),
        extData: extData.length ? new Map(extData) : undefined,
        descriptor: mapDescriptor(measurement.descriptor),
        relatedPercBiometricDescriptorId: related && measured.has(related) ? related : undefined,
      };
    }),
  };
}

export const mapGetMeasurementDescriptorListResponse = (answer: {
  measurements?: { id: string; biometrics?: RawDescription[] }[];
}): MeasurementDescriptorList => ({
  measurements: (answer.measurements ?? []).map((measurement) => ({
    ...measurement,
    biometrics: (measurement.biometrics ?? []).map((biometric) => ({
      ...biometric,
      descriptor: mapDescriptor(biometric.descriptor),
    })),
  })),
});
