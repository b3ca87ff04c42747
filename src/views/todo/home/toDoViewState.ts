import { keepPreference, readPreference } from '@/services/repository/preferences';

/** What the home tab shows; it follows the staff member from one phone to another. */
export interface ToDoViewState {
  filters: {
    /** Without the activities of the staff member's roles, and without the contacts of others. */
    onlyMine: boolean;
    /** With what is done, and services that have ended. */
    showDoneTasks: boolean;
  };
}

export type ToDoFilter = keyof ToDoViewState['filters'];

const preferenceKey = 'ProQuill_ToDoViewState';

/** A filter that was never saved, or can't be read, is on. */
export function readToDoViewState(): ToDoViewState {
  const { onlyMine, showDoneTasks } = readPreference<Partial<ToDoViewState>>(preferenceKey)?.filters ?? {};
  return { filters: { onlyMine: onlyMine ?? true, showDoneTasks: showDoneTasks ?? true } };
}

export const saveToDoViewState = (state: ToDoViewState) => keepPreference(preferenceKey, state);
