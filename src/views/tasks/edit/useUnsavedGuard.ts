import { useMemo } from 'react';

import { askToSave } from '@/services/navigation/askToSave';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';

import type { EditedActivity } from './ActivityEditor';
import { isUnchanged } from './form/ActivityForm';

interface Options {
  activity: EditedActivity;
  isSaving: boolean;
  isFinished: () => boolean;
  /** None while the form can't be saved, as during a check. */
  save?: (leave: () => void) => void;
  /** Nothing of it is to be saved. */
  onDropped: () => void;
}

/**
 * Asks before what was typed is lost. While a save runs, its outcome is waited for. The function that it gives asks the same
 * before another way out of the editor.
 */
export function useUnsavedGuard({ activity, isSaving, isFinished, save, onDropped }: Options) {
  const hasChanges = useMemo(() => !isUnchanged(activity), [activity]);
  const isGuarded = hasChanges || !!activity.attendees || isSaving;
  const leaveBy = (leave: () => void) => {
    if (!isGuarded || isFinished()) return leave();
    const drop = () => {
      leave();
      onDropped();
    };
    if (!isSaving) askToSave(save && (() => save(leave)), drop);
  };
  useLeaveGuard(isGuarded, leaveBy);
  return leaveBy;
}
