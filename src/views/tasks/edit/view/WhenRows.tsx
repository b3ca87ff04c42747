/*
 * Draws the switches for done, live stream and all day, and the date between them. The type
 * decides which appear: a service can have the live stream switch, anything else has the all-day
 * one, and a shared type has no switch for done. Simple changes go through the change action,
 * while the date and the live stream have actions of their own.
 */
import Info from 'lucide-react-native/icons/info';

import { IconButton } from '@/components/buttons/IconButton';
import { DateRow } from '@/components/forms/DateRow';
import { SwitchRow } from '@/components/forms/SwitchRow';
import { texts } from '@/i18n/texts';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { useFacilitySetting } from '@/services/contexts/useFacilitySetting';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { type ActivityForm, isService, isShared } from '../form/ActivityForm';
import { withAllDay } from '../form/timeFrame';
import type { EditorActions } from './EditorActions';

interface WhenRowsProps {
  form: ActivityForm;
  isNew: boolean;
  isChecking: boolean;
  actions: EditorActions;
}

/** Whether it is done, how it is held, and on which day. */
export function WhenRows({ form, isNew, isChecking, actions }: WhenRowsProps) {
  const { activityType, done, liveEvent, setTime, date } = form;
  // Asked before any condition on the type, since a hook has to be called on every drawing in the
  // same order.
  const isInOrvantaAppOnly = useFacilitySetting(isUsingOnlyOrvantaApp);
  // All day is the reverse of setTime: with setTime true the switch is off, and turning it on
  // passes true to withAllDay. The live stream switch is read-only on a saved activity and
  // disabled while the contacts are being checked, which are two separate reasons.
  return (
    <>
      {!isShared(activityType) && (
        <SwitchRow
          label={t(texts.activityDone)}
          value={done}
          onChange={(done) => actions.change((latest) => ({ ...latest, done: done }))}
        />
      )}
      {isService(activityType) && !isInOrvantaAppOnly && (
        <SwitchRow
          label={t(texts.liveStreamActivity)}
          value={liveEvent}
          help={
            <IconButton
              Icon={Info}
              size="2xs"
              color="transparent"
              accessibilityLabel={t(texts.moreInfo)}
              onPress={explainLiveEvent}
            />
          }
          disabled={isChecking}
          readOnly={!isNew}
          onChange={actions.onLiveEventChange}
        />
      )}
      <DateRow label={t(texts.date)} title={t(texts.dueDate)} value={date} onChange={actions.onDateChange} />
      {!isService(activityType) && (
        <SwitchRow
          label={t(texts.allDay)}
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
  // One of the two is left empty, so that the text does not appear twice in the same alert.
  const [title, message] = DeviceUtils.isiOS() ? [text, ''] : ['', text];
  NotificationService.showGenericAlert(title, message, [{ text: t(texts.ok) }]);
}
