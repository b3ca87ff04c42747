import { useEffect, useEffectEvent, useState } from 'react';

import { EventAggregatorService, type EventReceivers } from './EventAggregatorService';

/** Follows the named events while the component is there. Which events it names never changes. */
export function useEvents(receivers: EventReceivers): void {
  const receive = useEffectEvent((event: keyof EventReceivers, payload: unknown) =>
    receivers[event]?.(payload as never),
  );
  const [events] = useState(() => Object.keys(receivers) as (keyof EventReceivers)[]);
  useEffect(
    () =>
      EventAggregatorService.follow(
        Object.fromEntries(events.map((event) => [event, (payload: unknown) => receive(event, payload)])),
      ),
    [events],
  );
}
