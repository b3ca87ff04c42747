import { useEffect, useState } from 'react';

import { I18nService } from '@/services/I18nService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { loadAvailability, loadWeek, type Week, type WeekContent } from './loadWeek';

/** Each new one loads its week, and supersedes the one before. */
export interface WeekRequest {
  week: Week;
  /** Where the staff member sees that it loads. */
  indicator?: 'loading' | 'refreshing';
  /** The rest stays as it is. If it fails, nobody hears of it. */
  onlyAvailability?: boolean;
}

const createEmptyContent = (): WeekContent => ({
  displayEvents: {},
  availability: {},
  showAvailabilities: false,
  currentDateTime: new Date(),
});

/** What the last load that succeeded has brought. */
export function useWeekContent(request: WeekRequest) {
  const [content, setContent] = useState(createEmptyContent);
  const [answered, setAnswered] = useState<WeekRequest>();
  const [loads] = useState(() => new LoadSequence());

  useEffect(() => {
    const isCurrent = loads.start();
    const { week, onlyAvailability } = request;
    async function load() {
      try {
        const loaded = await (onlyAvailability ? loadAvailability(week) : loadWeek(week));
        if (isCurrent()) setContent((current) => ({ ...current, ...loaded }));
      } catch (error) {
        if (!isCurrent()) return;
        LoggingService.error(error);
        if (!onlyAvailability) NotificationService.showError(I18nService.t('S30'));
      }
      if (isCurrent()) setAnswered(request);
    }
    void load();
    return () => loads.cancel();
  }, [request, loads]);

  return { content, setContent, isLoading: answered !== request };
}
