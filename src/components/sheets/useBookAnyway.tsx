import { useCallback, useState } from 'react';

import type { RefusedBooking } from '@/services/agenda/bookingRefusals';

import { BookWarningModal } from './BookWarningModal';

/**
 * The sheet that asks whether to book against the rules, and the function that opens it. Several bookings may be refused
 * at once, and a note is about one of them: the sheets come one after another.
 */
export function useBookAnyway() {
  const [refusals, setRefusals] = useState<RefusedBooking[]>([]);
  const [refusal] = refusals;
  const ask = useCallback((added: RefusedBooking) => setRefusals((others) => [...others, added]), []);
  const sheet = (
    <BookWarningModal
      key={refusal?.userId}
      open={!!refusal}
      message={refusal?.message}
      upselling={!!refusal?.upselling}
      initialNote={refusal?.note}
      onOverride={(note) => refusal?.bookAnyway(note)}
      onClose={() => setRefusals(([, ...others]) => others)}
    />
  );
  return [sheet, ask] as const;
}
