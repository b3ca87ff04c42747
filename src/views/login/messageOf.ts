import { I18nService } from '@/services/I18nService';
import type { ApiResponse } from '@/services/repository/ApiResponse';

/** What the platform says of a refusal; a platform that was not reached says nothing of its own. */
export function messageOf(response: ApiResponse): string {
  const wasReached = response.errors?.[0]?.type !== response.getGenericError().type;
  return (wasReached && response.getErrorMessage()) || I18nService.t('S30');
}
