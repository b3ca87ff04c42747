import { startTransition, useDeferredValue, useEffect, useState } from 'react';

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
  /** After a failure that the staff member has heard of: they don't hear of the next one. */
  isRetry?: boolean;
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
  const [loadedWeek, setLoadedWeek] = useState<Week>();
  const [answered, setAnswered] = useState<WeekRequest>();
  const [loads] = useState(() => new LoadSequence());

  // The turned page is shown first: sending takes a part of a frame
  const sent = useDeferredValue(request);
  useEffect(() => {
    const isCurrent = loads.start();
    const { week, onlyAvailability, isRetry } = sent;
    async function load() {
      let loaded: Partial<WeekContent> = {};
      try {
        loaded = await (onlyAvailability ? loadAvailability(week) : loadWeek(week));
      } catch (error) {
        if (!isCurrent()) return;
        if (onlyAvailability || isRetry) LoggingService.error(error);
        else NotificationService.showGeneralFailure(error);
      }
      if (!isCurrent()) return;
      // A full week takes a while to draw: pages go on moving meanwhile
      startTransition(() => {
        setContent((current) => ({ ...current, ...loaded }));
        if (loaded.displayEvents) setLoadedWeek(week);
        setAnswered(sent);
      });
    }
    void load();
    return () => loads.cancel();
  }, [sent, loads]);

  const isLoading = answered !== request;
  return { content, setContent, isLoading, hasFailed: !isLoading && loadedWeek !== request.week };
}
