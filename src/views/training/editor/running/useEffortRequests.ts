import { useState } from 'react';

import { useLatest } from '@/services/useLatest';

import type { EffortRequest } from './EffortSheet';

/** What is to be asked about how hard exercises were. Each marking has a question of its own; the first is shown. */
export function useEffortRequests(goOn: () => void) {
  const [requests, setRequests] = useState<EffortRequest[]>([]);
  const getRequests = useLatest(requests);
  return {
    request: requests.at(0),
    askForEffort: (request: EffortRequest) => setRequests((all) => [...all, request]),
    /** The sheet was saved, or closed. A save that ends later ends nothing more. */
    endRequest(ended: EffortRequest) {
      if (!getRequests().includes(ended)) return;
      setRequests((all) => all.filter((one) => one !== ended));
      if (ended.goesOn) goOn();
    },
  };
}
