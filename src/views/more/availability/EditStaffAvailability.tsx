import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { I18nService } from '@/services/I18nService';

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
            accessibilityLabel: I18nService.t('S108'),
            disabled: isRunning,
            handler: onSave,
          },
        ]}
      />
      <ScrollView contentContainerStyle={[styles.content, isRunning && styles.untouchable]}>
        <Card>
          <ChoiceRow label={I18nService.t('S324')} value={form.role?.name} onPress={onChooseRole} />
          <ChoiceRow
            label={I18nService.t('S320')}
            value={form.whoCanBook?.name}
            onPress={onChooseWhoCanBook}
          />
          {canChoosePlace && <PlaceRow {...form} onChange={onChange} />}
        </Card>
        <Card>
          <DateCells
            mode="time"
            cells={[
              { date: 'startDate', label: I18nService.t('S322'), title: I18nService.t('S168') },
              { date: 'endDate', label: I18nService.t('S323'), title: I18nService.t('S169') },
            ]}
            form={form}
            onChange={onChange}
          />
        </Card>
        <Card>
          <SwitchRow
            label={I18nService.t('S325')}
            value={form.hasRecurrence}
            onChange={(hasRecurrence) => onChange({ hasRecurrence })}
          />
          {form.hasRecurrence && <WeekdayStrip days={form.days} onChange={(days) => onChange({ days })} />}
          <DateCells
            mode="date"
            cells={
              form.hasRecurrence
                ? [
                    { date: 'startDate', label: I18nService.t('S100'), title: I18nService.t('S322') },
                    { date: 'endDate', label: I18nService.t('S101'), title: I18nService.t('S323') },
                  ]
                : [{ date: 'startDate', label: I18nService.t('S326'), title: I18nService.t('S322') }]
            }
            form={form}
            onChange={onChange}
          />
        </Card>
        {onDelete && <Button text={I18nService.t('S316')} disabled={isRunning} onPress={onDelete} />}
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
  const label = I18nService.t('S422');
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
