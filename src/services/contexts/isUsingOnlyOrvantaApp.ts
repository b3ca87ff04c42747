import { RepositoryService } from '@/services/repository/RepositoryService';

/** The facility's members don't have the platform's member app: no messages to them, no live activities. */
export function isUsingOnlyOrvantaApp(): boolean {
  return RepositoryService.session.facilitySettings?.kvc_kvapp_disable === 'true';
}
