import { PlatformError } from '@/services/PlatformError';

import type { ApiResponse } from './ApiResponse';

/** What the platform answered; fails with its own words where it refused. */
export function dataOf<Data>(response: ApiResponse<Data>): Data | undefined {
  const [error] = response.errors ?? [];
  if (!error) return response.data;
  const isOutcomeUnknown = error.type === response.getGenericError().type;
  throw new PlatformError(isOutcomeUnknown ? '' : response.getErrorMessage(), {
    field: error.field,
    isOutcomeUnknown,
  });
}
