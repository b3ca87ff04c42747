/*
 * Draws the form of one availability, with saving in the header and deletion below the fields. It
 * keeps no state of its own: each row hands the caller a partial change, and the caller passes the
 * merged form back. While a save or a deletion runs, the form is dimmed and takes no touches, and
 * both actions are disabled. The place is two flags in the form but three choices on the screen,
 * and is translated both ways here.
 */
import Check from 'lucide-react-native/icons/check';
import { ScrollView, StyleSheet } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { DateRow } from '@/components/forms/DateRow';
import { FormRow } from '@/components/forms/FormRow';
import { FormColumns, FormItem, FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
import { Page } from '@/components/page/Page';
import { LayoutMetrics } from '@/components/theme/metrics';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { t } from '@/services/I18nService';

import type { AvailabilityForm } from './availabilityForm';
import { WeekdayStrip } from './WeekdayStrip';

type DateField = 'startDate' | 'endDate' | 'startTime' | 'endTime';

export interface EditStaffAvailabilityProps {
  title: string;
  form: AvailabilityForm;
  canChoosePlace: boolean;
  /** The form is being saved or deleted, and takes no changes meanwhile. */
  isRunning: boolean;
  /**
   * Gets only the fields that change; the caller has to keep the others as they are.
   */
  onChange: (changes: Partial<AvailabilityForm>) => void;
  onChooseRole: () => void;
  onChooseWhoCanBook: () => void;
  onSave: () => void;
  /** None for a new availability. */
  onDelete?: () => void;
}

export function EditStaffAvailability({
  title,
  form,
  canChoosePlace,
  isRunning,
  onChange,
  onChooseRole,
  onChooseWhoCanBook,
  onSave,
  onDelete,
}: EditStaffAvailabilityProps) {
  // Builds the row of one date field, whose name serves twice: to read the value from the form,
  // and as the only key of the change.
  const row = (mode: 'date' | 'time', name: DateField, label: TextKey, title: TextKey) => (
    <DateRow
      mode={mode}
      label={t(label)}
      title={t(title)}
      value={form[name]}
      onChange={(chosen) => onChange({ [name]: chosen })}
    />
  );
  // Without recurrence only the start day is asked for, under another label. The end and the
  // weekdays stay in the form unseen, so they are back when the recurrence is switched on again.
  return (
    <Page
      title={title}
      actions={[
        {
          id: 'save',
          Icon: Check,
          accessibilityLabel: t(texts.save),
          disabled: isRunning,
          handler: onSave,
        },
      ]}
    >
      <ScrollView contentContainerStyle={[styles.content, isRunning && styles.untouchable]}>
        <FormSection>
          <FormRow label={t(texts.role)} value={form.role?.name} onPress={onChooseRole} />
          <FormRow label={t(texts.whoCanBook)} value={form.whoCanBook?.name} onPress={onChooseWhoCanBook} />
          {canChoosePlace && <PlaceRow {...form} onChange={onChange} />}
        </FormSection>
        <FormSection>
          <FormColumns>
            {row('time', 'startTime', texts.from, texts.startTime)}
            {row('time', 'endTime', texts.until, texts.endTime)}
          </FormColumns>
        </FormSection>
        <FormSection>
          <SwitchRow
            label={t(texts.setRecurrence)}
            value={form.hasRecurrence}
            onChange={(hasRecurrence) => onChange({ hasRecurrence })}
          />
          {form.hasRecurrence && (
            <FormItem>
              <WeekdayStrip days={form.days} onChange={(days) => onChange({ days })} />
            </FormItem>
          )}
          <FormColumns>
            {row('date', 'startDate', form.hasRecurrence ? texts.start : texts.setDate, texts.from)}
            {form.hasRecurrence && row('date', 'endDate', texts.end, texts.until)}
          </FormColumns>
        </FormSection>
        {onDelete && (
          <Button
            text={t(texts.deleteAvailability)}
            disabled={isRunning}
            style={styles.delete}
            onPress={onDelete}
          />
        )}
      </ScrollView>
    </Page>
  );
}

type Place = Pick<AvailabilityForm, 'inFacility' | 'live'>;

const places = ['InFacility', 'Live', 'InFacilityLive'];

/**
 * Each flag is off only for the choice that excludes it: 'Live' gives { inFacility: false, live:
 * true }, and 'InFacilityLive' gives both. No choice turns both off.
 */
const toPlace = (value: string): Place => ({
  inFacility: value !== 'Live',
  live: value !== 'InFacility',
});

/**
 * A form with neither flag set shows as 'InFacility', which is also what is sent when such a form
 * is saved.
 */
function PlaceRow({ inFacility, live, onChange }: Place & { onChange: (place: Place) => void }) {
  return (
    <ChoiceRow
      variant="buttons"
      label={t(texts.where)}
      options={places.map((value) => {
        // Text and icon come from the function that the rows of the list use as well, so a place
        // reads the same in both.
        const { text, icon } = TaskUtils.getAvailabilityTypeTextAndIcon(toPlace(value));
        return { value, label: text, svgIcon: icon };
      })}
      value={live ? (inFacility ? 'InFacilityLive' : 'Live') : 'InFacility'}
      onChange={(value) => onChange(toPlace(value))}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingBottom: 24 + LayoutMetrics.bottomAreaHeight },
  delete: { marginHorizontal: 16 },
  untouchable: { opacity: 0.5, pointerEvents: 'none' },
});
