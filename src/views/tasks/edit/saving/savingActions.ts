import { texts } from '@/i18n/texts';
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { isOnTheWay, isSettled } from '@/services/agenda/seats';
import { deleteTask, taskSaver } from '@/services/agenda/tasks';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { ActivityEditor } from '../ActivityEditor';
import { checkContact } from '../checks/contactChecks';
import {
  getAppointmentItem,
  getAttendees,
  hasArrived,
  keepsSeat,
  type SavedAppointment,
} from '../form/appointmentPlan';
import { getFormerState, isService, isShared } from '../form/ActivityForm';
import { getTaskToSave } from '../form/taskRequest';
import { validateForm } from '../form/validateForm';
import type { EditorActions } from '../view/EditorActions';
import { tellRefusals, tellSaved } from './appointmentNews';
import { markFollowedUpTask } from './followedUpTask';
import { cancelAppointment, saveAppointment } from './saveAppointment';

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

  async function sendTask(): Promise<void> {
    const { form, initial, saved } = editor.activity;
    const task = await saveTask(getTaskToSave(form, saved?.kind === 'task' ? saved.task : undefined));
    if (saved) publishTaskUpdated({ ...task, ...getFormerState(initial) });
    else publishTaskAdded(task);
  }

  /** Gives whether the editor has done its work: it stays open while somebody is on the way, or when nobody came along. */
  async function sendAppointment(note?: string): Promise<boolean> {
    const { activity } = editor;
    const attendees = await saveAppointment(activity, editor.plan, note);
    if (!attendees) return true;
    tellSaved(activity, attendees);
    const isOver = attendees.some(hasArrived) && !attendees.some(isOnTheWay);
    if (!isOver) editor.goOn(attendees);
    return isOver;
  }

  async function deleteAppointment({ address }: SavedAppointment): Promise<boolean> {
    const { activity } = editor;
    const attendees = await cancelAppointment(activity, editor.plan);
    const isOver = attendees.every(isSettled);
    if (isOver) publishTaskDeleted(getAppointmentItem(activity.initial, address));
    else {
      publishServiceErrored(address.id);
      tellRefusals(activity, attendees);
      editor.goOn(attendees);
    }
    return isOver;
  }

  async function save(close: () => void, note?: string): Promise<void> {
    if (!isService(editor.activity.form.activityType)) await sendTask();
    else if (!(await sendAppointment(note))) return;
    const { scheduleActivityId } = editor.params;
    if (scheduleActivityId) await markFollowedUpTask(scheduleActivityId);
    close();
  }

  /** Who is booked alone is checked only now; contacts of a shared appointment were, when they were chosen. */
  async function findRefusal(close: () => void): Promise<RefusedBooking | undefined> {
    const { activity } = editor;
    const { form } = activity;
    if (!isService(form.activityType) || isShared(form.activityType)) return undefined;
    const booked = getAttendees(activity).find((attendee) => attendee.wanted && !keepsSeat(attendee));
    const contact = form.members.find(({ id }) => id === booked?.userId);
    // Where the facility can't be asked, the platform decides when it books
    const isChecked = () => TaskUtils.isFacilityEnabledForServicesBooking().catch(() => false);
    if (!contact || !(await isChecked())) return undefined;
    return checkContact(form, contact, (note) => void run(() => save(close, note)));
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
      void run(async () => {
        const close = leave ? () => screen.closeBy(leave) : screen.close;
        const refusal = await findRefusal(close);
        if (refusal) screen.onRefused(refusal);
        else await save(close);
      });
    },

    onDelete(): void {
      const remove = async () => {
        const { saved } = editor.activity;
        if (saved?.kind === 'task') {
          await deleteTask(saved.task);
          publishTaskDeleted(saved.task);
        } else if (saved && !(await deleteAppointment(saved))) return;
        screen.closeDeleted();
      };
      NotificationService.showAlertPrompt(
        t(texts.deleteActivity),
        t(texts.confirmDeleteActivity),
        t(texts.delete),
        () => void run(remove),
      );
    },
  };
}
