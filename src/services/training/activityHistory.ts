import type { ActivityHistoryItem } from '@/services/domain/trainingHistory';

/** "Upper body" of "Chest press - Upper body". */
export const getActivityHistoryShortName = ({ name }: Pick<ActivityHistoryItem, 'name'>): string =>
  name?.split('-').at(-1)?.trim() ?? '';
