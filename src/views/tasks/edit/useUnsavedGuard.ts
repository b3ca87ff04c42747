import isEqual from 'fast-deep-equal';
import { useMemo } from 'react';

import { I18nService } from '@/services/I18nService';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';
import { showGenericAlert } from '@/services/notices';

import type { EditedActivity } from './ActivityEditor';

interface Options {
  activity?: EditedActivity;
  isSaving: boolean;
  isFinished: () => boolean;
  save: () => void;
}

/** Asks before what was typed is lost. While a save runs, its outcome is waited for. */
export function useUnsavedGuard({ activity, isSaving, isFinished, save }: Options): void {
  const hasChanges = useMemo(() => !!activity && !isEqual(activity.form, activity.initial), [activity]);
  useLeaveGuard(hasChanges || isSaving, (leave) => {
    if (isFinished()) return leave();
    if (isSaving) return;
    showGenericAlert(I18nService.t('S389'), '', [
      { text: I18nService.t('S64'), style: 'cancel' },
      { text: I18nService.t('S390'), onPress: leave },
      { text: I18nService.t('S108'), onPress: save },
    ]);
  });
}
