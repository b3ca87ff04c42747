import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { DateTimePicker } from '@/components/inputs/DateTimePicker';
import { SwitchField } from '@/components/inputs/SwitchField';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { DeviceUtils } from '@/services/DeviceUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { showGenericAlert } from '@/services/notices';

import { type EditTaskFormState, isService, isShared } from '../form/EditTaskFormState';
import { withAllDay } from '../form/timeFrame';
import type { EditorActions } from './EditorActions';
import { FormRow } from './FormRow';
import { SwitchRow } from './SwitchRow';

interface WhenRowsProps {
  form: EditTaskFormState;
  isNew: boolean;
  isChecking: boolean;
  actions: EditorActions;
}

/** Whether it is done, how it is held, and on which day. */
export function WhenRows({ form, isNew, isChecking, actions }: WhenRowsProps) {
  const { taskType, taskDone, liveEvent, setTime, date } = form;
  return (
    <>
      {!isShared(taskType) && (
        <SwitchRow
          text={t(texts.activityDone)}
          value={taskDone}
          onChange={(done) => actions.change((latest) => ({ ...latest, taskDone: done }))}
        />
      )}
      {isService(taskType) && !isUsingOnlyOrvantaApp() && (
        <FormRow
          text={t(texts.liveStreamActivity)}
          color={isNew ? 'textPrimary' : 'textSecondary'}
          trailing={
            <View style={[LayoutStyles.inline, { gap: 8 }]}>
              <IconButton
                Icon={Info}
                size="2xs"
                color="transparent"
                accessibilityLabel={t(texts.moreInfo)}
                onPress={explainLiveEvent}
              />
              {isNew ? (
                <SwitchField
                  accessibilityLabel={t(texts.liveStreamActivity)}
                  value={liveEvent}
                  disabled={isChecking}
                  onValueChange={actions.onLiveEventChange}
                />
              ) : (
                <Typography color="textSecondary">{t(liveEvent ? texts.yes : texts.no)}</Typography>
              )}
            </View>
          }
        />
      )}
      <DateRow date={date} onChange={actions.onDateChange} />
      {!isService(taskType) && (
        <SwitchRow
          text={t(texts.allDay)}
          value={!setTime}
          onChange={(allDay) => actions.change(withAllDay(allDay))}
        />
      )}
    </>
  );
}

/** iPhones show the title alone in large letters, Android the message in its usual ones. */
function explainLiveEvent(): void {
  const text = t(texts.cannotBeModifiedOnceCreated);
  const [title, message] = DeviceUtils.isiOS() ? [text, ''] : ['', text];
  showGenericAlert(title, message, [{ text: t(texts.ok) }]);
}

function DateRow({ date, onChange }: { date: Date; onChange: (date: Date) => void }) {
  const [open, setOpen] = useState(false);
  const text = I18nService.formatDate(date, dateFormats.date);
  return (
    <>
      <FormRow
        text={t(texts.date)}
        label={`${t(texts.date)}, ${text}`}
        trailing={<Typography variant="subtitlem">{text}</Typography>}
        onPress={() => setOpen(true)}
      />
      <DateTimePicker
        open={open}
        mode="date"
        value={date}
        title={t(texts.dueDate)}
        onConfirm={(chosen) => {
          setOpen(false);
          onChange(chosen);
        }}
        onCancel={() => setOpen(false)}
      />
    </>
  );
}
