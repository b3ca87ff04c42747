import { texts } from '@/i18n/texts';
import { activityKinds } from '@/services/agenda/activityKinds';
import { toCalendarItem } from '@/services/agenda/appointments';
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { unbookAll } from '@/services/agenda/cancelAppointment';
import { isOnTheWay } from '@/services/agenda/seats';
import { taskSaver } from '@/services/agenda/tasks';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RecordGone } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { whenSaved } from '@/services/repository/whenSaved';
import { settlesWithin } from '@/services/settlesWithin';

import type { ActivityEditor, EditedActivity } from '../ActivityEditor';
import { checkContact } from '../checks/contactChecks';
import { getAttendees, hasArrived, keepsSeat } from '../form/appointmentPlan';
import { getFormerState, isService, isShared, isUnchanged } from '../form/ActivityForm';
import { getTaskToSave } from '../form/taskRequest';
import { validateForm } from '../form/validateForm';
import type { EditorActions } from '../view/EditorActions';
import { tellChanges, tellSaved } from './appointmentNews';
import { markFollowedUpTask } from './followedUpTask';
import { saveAppointment } from './saveAppointment';

export interface SavingScreen {
  /** Runs a save while the screen shows that. */
  whileSaving: (save: () => Promise<void>) => Promise<void>;
  onSubTypePassed: () => void;
  /** Something in the form is missing or wrong: its row may be out of sight. */
  onInvalid: () => void;
  onRefused: (refused: RefusedBooking) => void;
  /** The activity is settled: the editor has nothing more to say. */
  close: () => void;
  /** The same, to where the staff member was going when the form asked to be saved. */
  closeBy: (leave: () => void) => void;
  closeDeleted: () => void;
}

/** How long the editor stays to tell the screens below who is in the appointment that is saved. */
const PATIENCE_MS = 2000;

/** Saves and deletes the activity of one editor. */
export function savingActions(
  editor: ActivityEditor,
  screen: SavingScreen,
): Pick<EditorActions, 'onSubmit' | 'onDelete'> {
  const { publishTaskAdded, publishTaskUpdated, publishTaskDeleted, publishServiceErrored } =
    EventAggregatorService;
  const saveTask = taskSaver();

  let isRunning = false;

  /** A second tap while something is on its way does nothing. */
  async function run(work: () => Promise<void>): Promise<void> {
    if (isRunning) return;
    isRunning = true;
    try {
      await screen.whileSaving(work);
    } catch (error) {
      tellFailure(error);
    } finally {
      isRunning = false;
    }
  }

  /** Something may be saved all the same: the screens below look. */
  function tellFailure(error: unknown): void {
    publishServiceErrored(editor.params.id ?? '');
    NotificationService.showFailedSave(error);
  }

  async function sendTask({ form, initial, saved }: EditedActivity): Promise<void> {
    const existing = saved?.kind === 'task' ? saved.task : undefined;
    const task = await saveTask(getTaskToSave(form, existing), existing && getTaskToSave(initial, existing));
    if (saved) publishTaskUpdated({ ...task, ...getFormerState(initial) });
    else publishTaskAdded(task);
  }

  /** Gives whether the editor has done its work: it stays open while somebody is on the way, or when nobody came along. */
  async function sendAppointment(activity: EditedActivity, note?: string): Promise<boolean> {
    const attendees = await saveAppointment(activity, editor.plan, note);
    await settlesWithin(PATIENCE_MS, tellSaved(activity, attendees));
    const isOver = attendees.some(hasArrived) && !attendees.some(isOnTheWay);
    if (!isOver) await editor.goOn(attendees);
    return isOver;
  }

  /** The note says why a contact is booked against the rules. */
  async function save(close: () => void, note?: string): Promise<void> {
    const seen = editor.activity;
    const isAppointment = isService(seen.form.activityType);
    const hasToBeSent = !isAppointment || !seen.saved || !!seen.attendees || !isUnchanged(seen);
    if (hasToBeSent) {
      const activity = await editor.readLatest();
      const canSave = await tellChanges(seen, activity);
      editor.replace(activity);
      if (!canSave) return;
      const refusal = note ? undefined : await findRefusal(activity, (reason) => save(close, reason));
      if (refusal) return screen.onRefused(refusal);
      if (!isAppointment) await sendTask(activity);
      else if (!(await sendAppointment(activity, note))) return;
    }
    const { scheduleActivityId } = editor.params;
    if (scheduleActivityId) await markFollowedUpTask(scheduleActivityId);
    close();
  }

  /** Who is booked alone is checked only now; contacts of a shared appointment were, when they were chosen. */
  async function findRefusal(
    activity: EditedActivity,
    bookAnyway: (note: string) => Promise<void>,
  ): Promise<RefusedBooking | undefined> {
    const { form } = activity;
    if (!isService(form.activityType) || isShared(form.activityType)) return undefined;
    const booked = getAttendees(activity).find((attendee) => attendee.wanted && !keepsSeat(attendee));
    const contact = form.members.find(({ id }) => id === booked?.userId);
    if (!contact || !(await beforeSaving(TaskUtils.isFacilityEnabledForServicesBooking()))) return undefined;
    return checkContact(form, contact, (note) => void run(() => bookAnyway(note)));
  }

  async function remove(): Promise<void> {
    const { saved, attendees } = editor.activity;
    if (!saved) return;
    const item = saved.kind === 'task' ? saved.task : toCalendarItem(saved.appointment);
    const finish = () => {
      publishTaskDeleted(item);
      screen.closeDeleted();
    };
    const erase = async () => {
      if (!attendees) return activityKinds[saved.kind].delete?.(item);
      const found = await editor.plan.locate(attendees);
      // Whoever a save has left on the way wants no hour any more
      await editor.plan.forget();
      await unbookAll(found, item);
      // Lists that have looked meanwhile know it by another id
      publishServiceErrored(item.id);
    };
    try {
      await whenSaved(erase(), finish);
    } catch (error) {
      NotificationService.showFailure(error);
      if (error instanceof RecordGone) return finish();
      publishServiceErrored(item.id);
      void editor.goOn(attendees);
    }
  }

  return {
    onSubmit(leave): void {
      const { isValid, notice, showsSubTypeError } = validateForm(
        editor.activity.form,
        !editor.activity.saved,
      );
      if (showsSubTypeError) screen.onSubTypePassed();
      if (notice) NotificationService.showError(t(notice));
      if (!isValid) return screen.onInvalid();
      void run(() => save(leave ? () => screen.closeBy(leave) : screen.close));
    },

    onDelete: () =>
      NotificationService.showAlertPrompt(
        t(texts.deleteActivity),
        t(texts.confirmDeleteActivity),
        t(texts.delete),
        () => void run(remove),
      ),
  };
}
