import { texts } from '@/i18n/texts';
import { mapTask } from '@/services/agenda/activityMapping';
import { isFacilityEnabledForServicesBooking } from '@/services/agenda/serviceBookingSettings';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { explainFailedSave, showAlertPrompt, showError, showErrorSticky } from '@/services/notices';

import type { ActivityEditor } from '../ActivityEditor';
import { checkContact, type RefusedContact } from '../checks/contactChecks';
import { isOfSeries, planAppointment } from '../form/appointmentPlan';
import { getFormerState, isService, isShared } from '../form/EditTaskFormState';
import { getTaskToSave } from '../form/taskRequest';
import { validateForm } from '../form/validateForm';
import { deleteTask } from './deleteTask';
import { markFollowedUpTask } from './followedUpTask';
import { bookAppointment, BookingsFailed, cancelAppointment, updateAppointment } from './sendAppointment';
import { taskSaves } from './taskSaves';

export interface SavingScreen {
  /** Runs a save while the screen shows that. */
  whileSaving: (save: () => Promise<void>) => Promise<void>;
  onSubTypePassed: () => void;
  onRefused: (refused: RefusedContact) => void;
  /** The activity is settled: the editor has nothing more to say. */
  close: () => void;
  closeDeleted: () => void;
}

/** Saves and deletes the activity of one editor. */
export function savingActions(editor: ActivityEditor, screen: SavingScreen) {
  const { publishTaskAdded, publishTaskUpdated, publishTaskDeleted, publishServiceErrored } =
    EventAggregatorService;
  const saveTask = taskSaves();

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

  /** Something may be saved all the same: the screens below look. What is done in part can't be done again. */
  function tellFailure(error: unknown): void {
    publishServiceErrored(editor.params.id ?? editor.activity.form.taskType?.id ?? '');
    if (!(error instanceof BookingsFailed && error.isPartlyDone)) return showError(explainFailedSave(error));
    showErrorSticky(error.message);
    screen.close();
  }

  async function sendTask(): Promise<void> {
    const { form, initial, saved } = editor.activity;
    const task = mapTask(
      await saveTask(getTaskToSave(form, saved?.kind === 'task' ? saved.task : undefined)),
    );
    if (saved) publishTaskUpdated({ ...task, ...getFormerState(initial) });
    else publishTaskAdded(task);
  }

  async function sendAppointment(note?: string): Promise<void> {
    const { form, saved } = editor.activity;
    if (saved?.kind !== 'service') return publishTaskAdded(await bookAppointment(form, note));
    const updated = await updateAppointment(editor.activity, saved, note);
    if (updated) publishTaskUpdated(updated);
  }

  async function save(note?: string): Promise<void> {
    await (isService(editor.activity.form.taskType) ? sendAppointment(note) : sendTask());
    const { scheduleActivityId } = editor.params;
    if (scheduleActivityId) await markFollowedUpTask(scheduleActivityId);
    screen.close();
  }

  /** Who is booked alone is checked only now; contacts of a shared appointment were, when they were chosen. */
  async function findRefusal(): Promise<RefusedContact | undefined> {
    const { form, initial, saved } = editor.activity;
    if (!isService(form.taskType) || isShared(form.taskType)) return undefined;
    const ofSeries = saved?.kind === 'service' && isOfSeries(saved);
    const [contact] = planAppointment(form, saved && initial, ofSeries).toBook;
    if (!contact || !(await isFacilityEnabledForServicesBooking())) return undefined;
    return checkContact(form, contact, (note) => void run(() => save(note)));
  }

  return {
    onSubmit(): void {
      const { isValid, notice, showsSubTypeError } = validateForm(
        editor.activity.form,
        !editor.activity.saved,
      );
      if (showsSubTypeError) screen.onSubTypePassed();
      if (notice) showError(t(notice));
      if (!isValid) return;
      void run(async () => {
        const refusal = await findRefusal();
        if (refusal) screen.onRefused(refusal);
        else await save();
      });
    },

    onDeleteTask(): void {
      const remove = async () => {
        const { saved } = editor.activity;
        if (saved?.kind === 'task') {
          await deleteTask(saved.task);
          publishTaskDeleted(mapTask(saved.task));
        } else if (saved) {
          publishTaskDeleted(await cancelAppointment(editor.activity, saved));
        }
        screen.closeDeleted();
      };
      showAlertPrompt(
        t(texts.deleteActivity),
        t(texts.confirmDeleteActivity),
        t(texts.delete),
        () => void run(remove),
      );
    },
  };
}
