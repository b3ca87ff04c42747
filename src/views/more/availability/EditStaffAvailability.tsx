import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { t } from '@/services/I18nService';

import { Card } from '../Card';
import { ChoiceRow } from '../ChoiceRow';
import { SwitchRow } from '../SwitchRow';
import type { AvailabilityForm } from './availabilityForm';
import { DateCells } from './DateCells';
import { WeekdayStrip } from './WeekdayStrip';

export interface EditStaffAvailabilityProps {
  title: string;
  form: AvailabilityForm;
  canChoosePlace: boolean;
  /** The form is being saved or deleted, and takes no changes meanwhile. */
  isRunning: boolean;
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
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        title={title}
        showBackButton
        actions={[
          {
            id: 'save',
            Icon: Check,
            accessibilityLabel: t(texts.save),
            disabled: isRunning,
            handler: onSave,
          },
        ]}
      />
      <ScrollView contentContainerStyle={[styles.content, isRunning && styles.untouchable]}>
        <Card>
          <ChoiceRow label={t(texts.role)} value={form.role?.name} onPress={onChooseRole} />
          <ChoiceRow label={t(texts.whoCanBook)} value={form.whoCanBook?.name} onPress={onChooseWhoCanBook} />
          {canChoosePlace && <PlaceRow {...form} onChange={onChange} />}
        </Card>
        <Card>
          <DateCells
            mode="time"
            cells={[
              { date: 'startDate', label: t(texts.from), title: t(texts.startTime) },
              { date: 'endDate', label: t(texts.until), title: t(texts.endTime) },
            ]}
            form={form}
            onChange={onChange}
          />
        </Card>
        <Card>
          <SwitchRow
            label={t(texts.setRecurrence)}
            value={form.hasRecurrence}
            onChange={(hasRecurrence) => onChange({ hasRecurrence })}
          />
          {form.hasRecurrence && <WeekdayStrip days={form.days} onChange={(days) => onChange({ days })} />}
          <DateCells
            mode="date"
            cells={
              form.hasRecurrence
                ? [
                    { date: 'startDate', label: t(texts.start), title: t(texts.from) },
                    { date: 'endDate', label: t(texts.end), title: t(texts.until) },
                  ]
                : [{ date: 'startDate', label: t(texts.setDate), title: t(texts.from) }]
            }
            form={form}
            onChange={onChange}
          />
        </Card>
        {onDelete && <Button text={t(texts.deleteAvailability)} disabled={isRunning} onPress={onDelete} />}
      </ScrollView>
    </View>
  );
}

type Place = Pick<AvailabilityForm, 'inFacility' | 'live'>;

const places: Record<string, Place> = {
  InFacility: { inFacility: true, live: false },
  Live: { inFacility: false, live: true },
  InFacilityLive: { inFacility: true, live: true },
};

function PlaceRow({ inFacility, live, onChange }: Place & { onChange: (place: Place) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  const label = t(texts.where);
  const chosen = live ? (inFacility ? 'InFacilityLive' : 'Live') : 'InFacility';
  return (
    <>
      <ChoiceRow
        label={label}
        value={TaskUtils.getAvailabilityTypeTextAndIcon(places[chosen]).text}
        onPress={() => setIsOpen(true)}
      />
      <MultipleChoiceMenu
        variant="buttons"
        open={isOpen}
        title={label}
        items={Object.entries(places).map(([value, place]) => {
          const { text, icon } = TaskUtils.getAvailabilityTypeTextAndIcon(place);
          return { value, label: text, svgIcon: icon };
        })}
        value={chosen}
        onClose={() => setIsOpen(false)}
        onChange={(value) => onChange(places[value])}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingHorizontal: 16, paddingBottom: 24 + LayoutMetrics.bottomAreaHeight },
  untouchable: { opacity: 0.5, pointerEvents: 'none' },
});
