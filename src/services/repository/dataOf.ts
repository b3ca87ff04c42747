import { PlatformError } from '@/services/PlatformError';

import type { ApiResponse } from './ApiResponse';

/** What the platform answered; fails with its own words where it refused. */
export function dataOf<Data>(response: ApiResponse<Data>): Data | undefined {
  const [error] = response.errors ?? [];
  if (!error) {
    if (isRefusal(response.data)) throw new PlatformError();
    return response.data;
  }
  const { isOutcomeUnknown, isOfEndedSession } = response;
  throw new PlatformError(isOutcomeUnknown ? '' : response.getErrorMessage(), {
    type: error.type,
    field: error.field,
    isOutcomeUnknown,
    isOfEndedSession,
  });
}

/** The same for what has to be there: an answer without it tells nobody what has become of a save. */
export function requireData<Data>(response: ApiResponse<Data>): NonNullable<Data> {
  const data = dataOf(response);
  if (!data) throw new PlatformError('', { isOutcomeUnknown: data !== false });
  return data;
}

/** Bookings can also be refused in a successful answer. */
const isRefusal = (data: unknown) => [data, Object(data).result].includes('Failed');
