/*
 * Draws the screen on which an activity is created or changed: a header with a save action over
 * one of three bodies, which are an error when there is no type to choose, a loader during a save,
 * and otherwise the form. The form hands each group of rows the values it shows together with the
 * shared record of actions. No form value is kept here: a row calls an action, and the changed
 * activity comes back through the props. The times and the view of the day are drawn only while
 * the form has a set time.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormItem, FormSection } from '@/components/forms/FormSection';
import { Header } from '@/components/page/Header';
import { ComponentError } from '@/components/status/ComponentError';
import { PageLoader } from '@/components/status/PageLoader';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { ScheduleActivityPanel } from '../../followup/ScheduleActivityPanel';
import type { EditedActivity } from '../ActivityEditor';
import { isOfSeries } from '../form/appointmentPlan';
import { isService, isStaffScheduled } from '../form/ActivityForm';
import { canBeDoneBy } from '../form/operators';
import { lacksSubType } from '../form/validateForm';
import { DaySection } from '../timeline/DaySection';
import type { DayTimeline } from '../timeline/useDayTimeline';
import type { FreeSlots } from '../timeline/useFreeSlots';
import { ContactRows } from './ContactRows';
import type { EditorActions } from './EditorActions';
import { OperatorRow } from './OperatorRow';
import { TextSections } from './TextSections';
import { TimeSection } from './TimeSection';
import { TypeRows } from './TypeRows';
import { WhenRows } from './WhenRows';

export interface EditActivityProps {
  activity: EditedActivity;
  /**
   * Its mere presence makes the end time read-only, even before the slots themselves have arrived.
   */
  freeSlots?: FreeSlots;
  day: DayTimeline;
  isModal: boolean;
  /** What the facility offers is on its way. */
  isLoading: boolean;
  isSaving: boolean;
  canSave: boolean;
  /** The platform is asked whether the contacts may take part. */
  isChecking: boolean;
  /** The list of sub-types was closed without a choice, or a save refused: the missing one is marked. */
  subTypeTouched: boolean;
  /** How often the form was not complete: each time it shows the first row that is marked. */
  refusedSaves: number;
  /** The opener has named the contact. */
  hasFixedContact: boolean;
  /** The activity follows up a task, which says what it is. */
  isFollowUp: boolean;
  actions: EditorActions;
  /**
   * Offered when the lists are missing although nothing is loading any more.
   */
  onRetry: () => void;
  /** Of a task that asks for another activity. */
  onFollowUp?: () => void;
}

/** The one form in which an activity is created or changed. */
export function EditActivity(props: EditActivityProps) {
  const { activity, isModal, isLoading, isSaving, canSave, actions } = props;
  const { saved, lists, form } = activity;
  // Lists that are there while the form still has no type mean that there is nothing to choose
  // from. As long as the lists are missing this stays false, so that a slow or failed load is not
  // shown as a facility without types.
  const isUnavailable = !!lists && !form.activityType;

  // The unavailable case is asked first and also takes the save action out of the header. During a
  // save the loader takes the place of the form, so that no value can change on the way, and the
  // back button stays locked until the save has ended.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        title={t(saved ? texts.editActivity : texts.newActivity)}
        showBackButton
        backButtonType={isModal ? 'back' : 'close'}
        backButtonDisabled={isSaving}
        actions={
          isUnavailable
            ? []
            : [
                {
                  id: 'save',
                  Icon: Check,
                  accessibilityLabel: t(texts.save),
                  disabled: !canSave,
                  // Called without an argument, because onSubmit takes an optional way to leave:
                  // handed over directly, it could mistake whatever the header passes to a handler
                  // for that way.
                  handler: () => actions.onSubmit(),
                },
              ]
        }
      />
      {isUnavailable ? (
        <ComponentError text={t(texts.noActivityTypesEnabled)} />
      ) : isSaving ? (
        <PageLoader />
      ) : (
        <Form {...props} isLoading={isLoading} />
      )}
    </View>
  );
}

function Form({ activity, freeSlots, isLoading, isChecking, actions, ...props }: EditActivityProps) {
  const { form, saved, lists } = activity;
  const isNew = !saved;
  // Only a saved service can be of a series. The appointment and its address are merged for the
  // check, and where both have a field of the same name, that of the address wins. In a series the
  // operator row gets no onPress, so the operator stays as it is.
  const ofSeries =
    saved?.kind === 'service' && isOfSeries({ ...saved.appointment, ...saved.appointment.address });
  // Read from the initial values and not from the form, so that choosing another end does not make
  // the delete button come or go.
  const { endTime } = activity.initial;
  // Only an appointment of a series can be over, and it then loses its delete button. With an end
  // at 10:00 it is not yet over at 10:00 sharp, as the comparison is strict, but it is a moment
  // later. Without an end time it does not count as over.
  const isOver = useNow(() => ofSeries && !!endTime && endTime < new Date());
  // Missing lists are treated mildly: the operator counts as valid, since nothing can be checked
  // yet, but cannot be changed. The end of a service is fixed unless the lists say keepsEnd, so it
  // is also fixed until they arrive.
  return (
    <FormScroll shownErrors={props.refusedSaves}>
      {!lists && !isLoading && (
        <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={props.onRetry} />
      )}
      <FormSection>
        {form.activityType ? (
          <TypeRows
            type={form.activityType}
            form={form}
            isNew={isNew}
            canChangeType={isNew && !props.isFollowUp && !isChecking}
            showsSubTypeError={props.subTypeTouched && lacksSubType(form)}
            actions={actions}
          />
        ) : (
          isLoading && <AwaitedRow />
        )}
        <OperatorRow
          operator={form.operator}
          isValid={!lists || canBeDoneBy(form.activityType, form.operator)}
          onPress={lists && !ofSeries ? actions.goToSearchOperator : undefined}
        />
        {props.hasFixedContact && !form.members.length && isLoading ? (
          <AwaitedRow />
        ) : (
          <ContactRows form={form} isNew={isNew} isFixed={props.hasFixedContact} actions={actions} />
        )}
      </FormSection>
      {props.onFollowUp && (
        <View style={styles.followUp}>
          <ScheduleActivityPanel onCreateSelected={props.onFollowUp} />
        </View>
      )}
      <FormSection>
        <WhenRows form={form} isNew={isNew} isChecking={isChecking} actions={actions} />
        {form.setTime && (
          <TimeSection
            form={form}
            freeSlots={freeSlots}
            isEndFixed={!!freeSlots || (isService(form.activityType) && !lists?.keepsEnd)}
            actions={actions}
          />
        )}
      </FormSection>
      {form.setTime && (
        <DaySection
          form={form}
          day={props.day}
          editedId={saved && (saved.kind === 'task' ? saved.task.id : saved.appointment.address.id)}
          hasNoSlots={isStaffScheduled(form.activityType) && !freeSlots?.slots?.length}
          change={actions.change}
        />
      )}
      <TextSections form={form} actions={actions} />
      {saved && !isOver && (
        <Button
          text={t(texts.deleteActivity)}
          color="destructive"
          style={styles.delete}
          onPress={actions.onDelete}
        />
      )}
    </FormScroll>
  );
}

/**
 * Holds the place of the type, or of a contact named by the opener, while it loads. The skeleton
 * of 44 with margins of 10 above and below takes up 64, which is also the minimum height of a row
 * in FormRow.tsx beside this file.
 */
const AwaitedRow = () => (
  <FormItem>
    <Skeleton height={44} style={styles.awaited} />
  </FormItem>
);

const styles = StyleSheet.create({
  awaited: { marginHorizontal: 16, marginVertical: 10 },
  followUp: { marginBottom: 24 },
  delete: { marginHorizontal: 16 },
});
