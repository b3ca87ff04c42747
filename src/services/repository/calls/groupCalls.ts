import { mapGetGroups } from '@/services/repository/mappers/contactMappers';
import { cachedFor2Hours, platform, signedIn, url } from '@/services/repository/platform';

export const groupCalls = {
  getGroups: (onlyAvailable = false) =>
    platform.request({
      method: 'get',
      url: url.core`/v2/pro/Group/FacilityGroups`,
      query: { onlyAvailable },
      options: {
        ...cachedFor2Hours,
        // The address names no facility: the token says whose groups come back.
        cacheKey: `facilityGroups_${signedIn.facilityId}_${onlyAvailable}`,
      },
      mapper: mapGetGroups,
    }),
};
