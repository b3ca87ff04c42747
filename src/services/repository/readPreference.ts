import { RepositoryService } from './RepositoryService';

/** What a screen has kept for the staff member; nothing where it can't be read, so that the screen opens all the same. */
export function readPreference<Value>(key: string): Value | undefined {
  try {
    return RepositoryService.getLoggedStaffPreference<Value | null>(key) ?? undefined;
  } catch {
    return undefined;
  }
}
