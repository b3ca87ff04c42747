import { biometricExpertiseLevels } from '@/services/domain/training';
import type { ActivityHistoryItem } from '@/services/domain/trainingHistory';
import { I18nService } from '@/services/I18nService';

/** How hard an exercise was, in words; empty for anything but 1 to 10. */
export const getRPELabel = (value: number | undefined): string =>
  I18nService.exists(`rpe_${value}`) ? I18nService.t(`rpe_${value}`) : '';

/** The level as a member's measurements keep it. */
export function getExpertiseValue(type: string | undefined): 1 | 2 | 3 {
  if (type === 'Beginner') return biometricExpertiseLevels.Beginner;
  // Programmes also know "Trained".
  if (type === 'Advanced' || type === 'Trained') return biometricExpertiseLevels.Advanced;
  return biometricExpertiseLevels.Intermediate;
}

/** "Upper body" of "Chest press - Upper body". */
export const getActivityHistoryShortName = ({ name }: Pick<ActivityHistoryItem, 'name'>): string =>
  name?.split('-').at(-1)?.trim() ?? '';
