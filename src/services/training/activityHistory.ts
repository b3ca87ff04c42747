import type { ActivityHistoryItem } from '@/services/domain/trainingHistory';

/** "Fat-burning circuit" of "Circuit fans - Fat-burning circuit". */
export const getActivityHistoryShortName = ({ name }: Pick<ActivityHistoryItem, 'name'>): string =>
  name?.split(' - ').at(-1)?.trim() ?? '';
