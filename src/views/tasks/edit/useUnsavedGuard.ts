import isEqual from 'fast-deep-equal';
import { useMemo } from 'react';

import { askToSave } from '@/services/navigation/askToSave';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';

import type { EditedActivity } from './ActivityEditor';

interface Options {
  activity: EditedActivity;
  isSaving: boolean;
  isFinished: () => boolean;
  /** None while what the form says is not settled. */
  save?: () => void;
}

/** Asks before what was typed is lost. While a save runs, its outcome is waited for. */
export function useUnsavedGuard({ activity, isSaving, isFinished, save }: Options): void {
  const hasChanges = useMemo(() => !isEqual(activity.form, activity.initial), [activity]);
  useLeaveGuard(hasChanges || isSaving, (leave) => {
    if (isFinished()) return leave();
    if (!isSaving) askToSave(save, leave);
  });
}
