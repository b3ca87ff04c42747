/*
 * Requests for what all users of the application or of a facility share, and the feedback mail.
 * Each member only describes its call and hands it to `platform.request`. Addresses are put
 * together inside the functions, so the facility is the one signed in at the moment of the call
 * and not when the module was loaded.
 */
import type { PrivacyPolicy } from '@/services/domain/lists';
import type { AppFilter } from '@/services/domain/platform';
import { mapGetListsResponse } from '@/services/repository/mappers/settingsMappers';
import { cachedFor24Hours, platform, signedIn, url } from '@/services/repository/platform';

/** Lists, policies and settings that the application or the facility keeps for all its screens. */
export const applicationCalls = {
  // Addressed by the application's id, not by the facility as its neighbours are.
  getLists: () =>
    platform.request({
      url: url.general`/application/${platform.apiAppId}/Lists`,
      options: cachedFor24Hours,
      mapper: mapGetListsResponse,
    }),

  // Carries no cache option, unlike the lists and the settings.
  getPrivacyPolicy: () =>
    platform.request<PrivacyPolicy>({
      url: url.facility`/core/facility/${signedIn.facilityId}/GetPrivacyPolicy`,
    }),

  /** The values of the keys in `onlyThese`, as texts. */
  getFacilitySettings: (appFilter?: AppFilter, onlyThese?: string[]) =>
    platform.request<{ extendedSettings?: Record<string, string> }>({
      url: url.facility`/core/facility/${signedIn.facilityId}/GetExtendedSettings`,
      body: { appFilter, onlyThese },
      options: cachedFor24Hours,
    }),

  sendFeedback: (userId: string, mailSubject: string, mailBody: string) =>
    platform.request({
      url: url.facility`/core/user/${userId}/SendNotifyEmail`,
      body: { mailSubject, mailBody },
    }),
};
