/*
 * Draws the start and the end of an activity. Without free slots the start is a time picker; with
 * them it is a choice among the slots, and a failed or empty list takes the place of both times.
 * What is chosen passes through withStart or withEnd and goes to the change action.
 */
import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { DateRow } from '@/components/forms/DateRow';
import { FormColumns, FormItem } from '@/components/forms/FormSection';
import { ComponentError } from '@/components/status/ComponentError';
import { Colors } from '@/components/theme/older/Colors';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { ActivityForm } from '../form/ActivityForm';
import { withEnd, withStart } from '../form/timeFrame';
import type { FreeSlots } from '../timeline/useFreeSlots';
import type { EditorActions } from './EditorActions';

interface TimeSectionProps {
  form: ActivityForm;
  /** Where the activity can start at certain times only. */
  freeSlots?: FreeSlots;
  /** It follows from the start. */
  isEndFixed: boolean;
  actions: EditorActions;
}

/** From when to when. */
export function TimeSection({
  form: { startTime, endTime },
  freeSlots,
  isEndFixed,
  actions,
}: TimeSectionProps) {
  // Shared by the slot choice and the time picker, so that a start is applied in the same way from
  // either.
  const setStart = (start: Date) => actions.change(withStart(start));

  // No slots although nothing is loading means that the request failed. While it is loading,
  // missing slots are normal and the rows are drawn.
  if (freeSlots && !freeSlots.isLoading && !freeSlots.slots)
    return (
      <FormItem>
        <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={freeSlots.retry} />
      </FormItem>
    );
  // An empty list is a valid answer and offers no retry. Slots that are still missing give a
  // length of undefined, not 0, and so pass this check.
  if (freeSlots?.slots?.length === 0)
    return (
      <FormItem>
        <Typography style={{ padding: 16, color: Colors.availabilitiesErrorText }}>
          {t(texts.noTimeSlots)}
        </Typography>
      </FormItem>
    );

  // During loading the missing slots become an empty list of options, and the choice is read-only.
  // The label of an option is the formatted time, but its value is the slot itself, which is what
  // setStart receives.
  return (
    <FormColumns>
      {freeSlots ? (
        <ChoiceRow
          variant="scrollable"
          label={t(texts.start)}
          title={t(texts.startTime)}
          value={startTime}
          options={(freeSlots.slots ?? []).map((slot) => ({
            value: slot,
            label: I18nService.formatDate(slot, dateFormats.time),
          }))}
          readOnly={freeSlots.isLoading}
          onChange={setStart}
        />
      ) : (
        <DateRow
          mode="time"
          label={t(texts.start)}
          title={t(texts.startTime)}
          value={startTime}
          onChange={setStart}
        />
      )}
      <DateRow
        mode="time"
        label={t(texts.end)}
        title={t(texts.endTime)}
        value={endTime}
        readOnly={isEndFixed}
        muted={isEndFixed}
        onChange={(end) => actions.change(withEnd(end))}
      />
    </FormColumns>
  );
}
