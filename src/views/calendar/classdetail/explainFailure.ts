import { Refusal } from '@/services/agenda/activityRequests';
import { I18nService } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';

/** What the staff member is told: the platform's own words where it has some. */
export function explainFailure(error: unknown): string {
  const isRefusal = error instanceof Refusal;
  if (!isRefusal) LoggingService.error(error);
  return (isRefusal && error.message) || I18nService.t('S30');
}
