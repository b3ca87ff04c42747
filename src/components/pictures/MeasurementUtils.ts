/*
 * Finds the icon for a measurement by its id and falls back to a ruler. Several ids may share one
 * icon, and `IconType` keeps the table to names that have a drawing.
 */
import type { IconType } from './Icon';

/** By the ids that the platform gives its measurements. */
const icons: Record<string, IconType | undefined> = {
  '5360af9c-70a4-4084-9d95-3e311be87ec5': 'weightPercFatMass',
  '4c4fa7af-43bc-4dcc-af6d-8dd4e054fcc8': 'power',
  '5360af9c-70a4-4084-9d95-3e311be87fc3': 'bloodPressure',
  '5360af9c-70a4-4084-9d95-3e311be87fc2': 'bloodPressure',
  '5360af9c-70a4-4084-9d95-3e311be87fcd': 'bfm',
  '5360af9c-70a4-4084-9d95-3e311be87fc7': 'ffm',
  '5360af9c-70a4-4084-9d95-3e311be87ea2': 'glucose',
  '5360af9c-70a4-4084-9d95-3e311be87ea5': 'haemoglobin',
  '5360af9c-70a4-4084-9d95-3e311be87eb1': 'hdl',
  '5360af9c-70a4-4084-9d95-3e311be87ece': 'height',
  'a25a53b8-c396-4d25-9dc8-bc8ed9a15643': 'hip',
  '5360af9c-70a4-4084-9d95-3e311be87ea1': 'ldl',
  '5360af9c-70a4-4084-9d95-3e311be87ec6': 'heartRateMax',
  '5360af9c-70a4-4084-9d95-3e311be87fc9': 'muscleMass',
  '39aab338-fe87-4979-a249-4fa17bc5eaac': 'powerAtThresholdCycling',
  '628351c4-27aa-4726-991c-1b66007a2ecf': 'powerAtThresholdCycling',
  '5360af9c-70a4-4084-9d95-3e311be87ec9': 'heartRateRest',
  '268715f1-dac7-4479-ac17-7ab016ed0b9b': 'rpmAtThreshold',
  '5360af9c-70a4-4084-9d95-3e311be87ec3': 'cholesterol',
  '5360af9c-70a4-4084-9d95-3e311be87ea3': 'triglycerides',
  '5360af9c-70a4-4084-9d95-3e311be87ec4': 'waist',
  '5360af9c-70a4-4084-9d95-3e311be87ecd': 'weight',
  '5360af9c-70a4-4084-9d95-3e311be87fc4': 'weightPercFatMass',
  '268715f1-dac7-4479-ac17-7ab016ed0b9c': 'power',
};

/**
 * The result can go straight into the `type` of `Icon`, with no check for a missing one.
 */
export const MeasurementUtils = {
  // An id left out and one that the table doesn't hold both end at the ruler. Ids are compared
  // exactly, so one written in capitals would get the ruler too.
  getBiometricIcon: (measurementId?: string): IconType => icons[measurementId ?? ''] ?? 'ruler',
};
