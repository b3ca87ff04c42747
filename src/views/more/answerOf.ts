import { PlatformError } from '@/services/PlatformError';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { dataOf } from '@/services/repository/dataOf';

/** What the platform answered. Here the user reads the same words for every failure, and not the platform's own. */
export function answerOf<Data>(response: ApiResponse<Data>): Data | undefined {
  try {
    return dataOf(response);
  } catch (error) {
    throw error instanceof PlatformError ? new PlatformError('', error) : error;
  }
}
