import { startTransition, useDeferredValue, useEffect, useState } from 'react';

import { activitySaves } from '@/services/agenda/activityChanges';
import { wantsPhoneEvents } from '@/services/agenda/activityKinds';
import { changeActivities } from '@/services/agenda/calendarDayChanges';
import { type Change, OptimisticState } from '@/services/lists/OptimisticState';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { usePart } from '@/services/records/useRecord';
import { useEvents } from '@/services/useEvents';

import { loadAvailability, loadWeek, type Week, type WeekContent } from './loadWeek';

/** Each new one loads its week, and supersedes the one before. */
export interface WeekRequest {
  week: Week;
  /** Where the staff member sees that it loads. If nobody does, nobody hears of a failure either. */
  indicator?: 'loading' | 'refreshing';
  /** The rest stays as it is. */
  onlyAvailability?: boolean;
}

/** The loaded week, with what is ticked and deleted on other screens. */
function createContent() {
  let readAgain = async () => {};

  const load = async ({ week, onlyAvailability }: WeekRequest, showsPhoneEvents: boolean): Promise<void> => {
    readAgain = () => load({ week }, showsPhoneEvents);
    await content.load<Partial<WeekContent>>(
      async () => (onlyAvailability ? loadAvailability(week) : loadWeek(week, showsPhoneEvents)),
      (before, loaded) => ({ ...before, ...loaded }),
    );
  };
  const content = new OptimisticState<WeekContent>(
    { displayEvents: {}, availability: {}, showAvailabilities: false },
    {
      fit: (change) => change,
      readAgain: () => readAgain(),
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

  // Until these settings can be read, the rest of the week shows without the phone's events
  const { data: showsPhoneEvents = false, readAgain: readSetting } = usePart(
    'setting of the phone events',
    wantsPhoneEvents,
  );
  useEvents({ userSettingsChanged: () => void readSetting() });

  // The turned page is drawn first: sending the request takes a part of a frame
  const sent = useDeferredValue(request);
  useEffect(() => {
    let isCurrent = true;
    async function run() {
      try {
        await load(sent, showsPhoneEvents);
      } catch (error) {
        if (sent.indicator) NotificationService.showGeneralFailure(error);
        else LoggingService.error(error);
        void content.readAgain();
      }
      if (isCurrent) startTransition(() => setAnswered(sent));
    }
    void run();
    return () => {
      isCurrent = false;
      content.cancelLoads();
    };
  }, [content, load, sent, showsPhoneEvents]);

  const isLoading = answered !== request;
  return { content: shown, update, isLoading, hasFailed: !isLoading && shown.week !== request.week };
}
