import { startTransition, useDeferredValue, useEffect, useState } from 'react';

import { activitySaves } from '@/services/agenda/activityChanges';
import { changeActivities } from '@/services/agenda/calendarDayChanges';
import { type Change, OptimisticState } from '@/services/lists/OptimisticState';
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

/** The loaded week, with what is ticked and deleted on other screens. */
function createContent() {
  let asked: WeekRequest | undefined;
  const ask = async ({ week, onlyAvailability }: WeekRequest): Promise<Partial<WeekContent>> =>
    onlyAvailability ? loadAvailability(week) : loadWeek(week);

  const load = (request: WeekRequest): Promise<boolean> => {
    asked = request;
    return content.load(
      () => ask(request),
      (before, loaded) => ({ ...before, ...loaded }),
    );
  };
  const content = new OptimisticState<WeekContent>(
    { displayEvents: {}, availability: {}, showAvailabilities: false },
    {
      fit: (change) => change,
      readAgain: async () => void (asked && (await load({ week: asked.week }))),
    },
  );
  const follow = () =>
    activitySaves.follow(({ apply, answer }) => {
      const change = ({ displayEvents, ...rest }: WeekContent) => ({
        ...rest,
        displayEvents: changeActivities(apply, displayEvents),
      });
      return content.attempt(change, () => answer);
    });
  return { content, load, follow, update: (change: Change<WeekContent>) => content.update(change) };
}

/** What the last load that succeeded has brought. A week that could not be had is asked for again while it shows. */
export function useWeekContent(request: WeekRequest) {
  const [{ content, load, follow, update }] = useState(createContent);
  const [shown, setShown] = useState(content.getCurrent);
  const [answered, setAnswered] = useState<WeekRequest>();

  useEffect(() => {
    // A full week takes a while to draw: pages go on moving meanwhile
    const stopShowing = content.subscribe(() => startTransition(() => setShown(content.getCurrent())));
    const stopFollowing = follow();
    return () => {
      stopShowing();
      stopFollowing();
    };
  }, [content, follow]);

  // The turned page is drawn first: sending the request takes a part of a frame
  const sent = useDeferredValue(request);
  useEffect(() => {
    let isCurrent = true;
    async function run() {
      try {
        await load(sent);
      } catch (error) {
        if (sent.onlyAvailability) LoggingService.error(error);
        else NotificationService.showGeneralFailure(error);
        void content.readAgain();
      }
      if (isCurrent) startTransition(() => setAnswered(sent));
    }
    void run();
    return () => {
      isCurrent = false;
      content.cancelLoads();
    };
  }, [content, load, sent]);

  const isLoading = answered !== request;
  return { content: shown, update, isLoading, hasFailed: !isLoading && shown.week !== request.week };
}
