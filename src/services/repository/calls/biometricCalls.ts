/*
 * Reads and saves the measurements of one user, and reads the kinds of measurements and tests that
 * a facility has. Only the two lists of kinds are cached for a day; the user's own values are
 * asked for without that option. An empty choice of kinds is sent like none at all, as an empty
 * body.
 */
import type { BiometricType, BiometricValue, NamedType } from '@/services/domain/biometrics';
import type { SearchResult } from '@/services/domain/platform';
import {
  mapGetLastBiometricsMeasurementsResponse,
  mapGetMeasurementDescriptorListResponse,
} from '@/services/repository/mappers/biometricMappers';
import { cachedFor24Hours, platform, signedIn, url } from '@/services/repository/platform';

export const biometricCalls = {
  /** Without `justThese`: every kind. */
  getLastBiometricMeasurements: (userId: string, justThese?: BiometricType[]) =>
    platform.request({
      url: url.facility`/biometrics/user/${userId}/LastBiometricsMeasurements`,
      body: justThese?.length ? { justThese } : {},
      mapper: mapGetLastBiometricsMeasurementsResponse,
    }),

  getMeasurementsDescriptorList: (userId: string) =>
    platform.request({
      url: url.facility`/biometrics/user/${userId}/MeasurementsDescriptorList`,
      mapper: mapGetMeasurementDescriptorListResponse,
    }),

  // The date is sent just as the caller wrote it. It stands next to `facility`, and both are plain
  // texts, so the compiler does not notice when the two are swapped.
  saveBiometricMeasurement: (
    userId: string,
    measureDescriptorId: string,
    measurementDate: string,
    facility: string,
    biometrics: BiometricValue[],
  ) =>
    platform.request({
      url: url.facility`/biometrics/user/${userId}/SaveBiometricMeasurement`,
      body: { measureDescriptorId, facility, measurementDate, biometrics },
    }),

  getMeasurementTypes: () =>
    platform.request<{ measurements?: NamedType[] }>({
      url: url.facility`/biometrics/facility/${signedIn.facilityId}/Measurements`,
      options: cachedFor24Hours,
    }),

  getFunctionalTestTypes: () =>
    platform.request<SearchResult<NamedType>>({
      url: url.facility`/training/facility/${signedIn.facilityId}/PhysicalActivityTestTypes`,
      options: cachedFor24Hours,
    }),
};
