import { LoggingService } from '@/services/LoggingService';

import { RepositoryService } from './RepositoryService';
import { savesInTurn } from './savesInTurn';

/** What a screen has kept for the staff member; nothing where it can't be read, so that the screen opens all the same. */
export function readPreference<Value>(key: string): Value | undefined {
  try {
    return RepositoryService.getLoggedStaffPreference<Value | null>(key) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Two changes in a row are saved in their order. */
const inTurn = savesInTurn();

/** What could not be kept is no matter for the staff member: the screen shows their choice all the same. */
export async function keepPreference(key: string, value: unknown): Promise<void> {
  try {
    await inTurn(key, () => RepositoryService.saveLoggedStaffPreference(key, value));
  } catch (error) {
    LoggingService.error(error);
  }
}
