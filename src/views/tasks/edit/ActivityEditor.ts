import { SeatPlan } from '@/services/agenda/SeatPlan';
import { type Attendee, isOnTheWay } from '@/services/agenda/seats';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import type { EditActivityParams } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RecordGone } from '@/services/PlatformError';
import type { RecordView } from '@/services/records/OpenRecord';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { Store } from '@/services/Store';

import { findRefused } from './checks/contactChecks';
import type { ActivityContact, ActivityLists, ActivityForm, FormChange } from './form/ActivityForm';
import { getAttendees } from './form/appointmentPlan';
import { getNewForm } from './form/newForm';
import { getSignedInOperator } from './form/operators';
import { rebaseForm } from './form/rebaseForm';
import { getSavedForm, type SavedActivity } from './form/savedForm';
import { loadContact, loadLists, loadSavedActivity } from './loadActivity';

/** An activity while it is edited. */
export interface EditedActivity {
  form: ActivityForm;
  /** The form before anything was changed. */
  initial: ActivityForm;
  /** None for a new activity. */
  saved?: SavedActivity;
  /** Still missing when the form opens: texts and times can be set before they arrive, types and people only then. */
  lists?: ActivityLists;
  /** Where everybody stands when a save of an appointment has left somebody on the way to another hour. */
  attendees?: Attendee[];
}

type EditorView = Pick<RecordView<EditedActivity>, 'data' | 'failure' | 'isLoading' | 'reload'>;

/**
 * The one state of an open editor. Whatever waits for an answer reads it again afterwards: the staff member goes on
 * meanwhile.
 */
export class ActivityEditor extends Store<EditorView> {
  /** Moves the contacts of an appointment to another hour, and goes on with it when the editor has been left. */
  readonly plan = new SeatPlan();
  private readonly openedAt = new Date();
  private isClosed = false;
  private finished = false;

  constructor(readonly params: EditActivityParams) {
    super({ isLoading: true, reload: () => this.load() });
    if (!params.id) this.show({ data: this.begin() });
  }

  /** For whatever is done to the form: only what shows can be touched. */
  get activity(): EditedActivity {
    const { data } = this.getCurrent();
    if (!data) throw new Error('The activity has not been loaded');
    return data;
  }

  /** What the staff member sets. */
  readonly change = (change: FormChange): void =>
    this.show({ data: { ...this.activity, form: change(this.activity.form) } });

  /** What a new form settles by itself: nobody would miss it. */
  adjust(change: FormChange): void {
    const { form, initial, saved } = this.activity;
    this.show({
      data: { ...this.activity, form: change(form), initial: saved ? initial : change(initial) },
    });
  }

  /** The activity with what has become known about it. What was set in the form stays. */
  withNews(news: Partial<EditedActivity>, contact?: ActivityContact): EditedActivity {
    const { form, initial, ...activity } = { ...this.activity, ...news };
    const latest = this.getForm(activity.saved, activity.lists, contact);
    return { ...activity, form: rebaseForm(form, initial, latest), initial: latest };
  }

  readonly replace = (activity: EditedActivity): void => this.show({ data: activity });

  /**
   * Right before a save: the activity as a colleague may have changed it since it was loaded, with what was changed here. An
   * appointment that was cancelled has nobody in it any more. After a save that had to stop, it is looked where everybody is.
   */
  async readLatest(): Promise<EditedActivity> {
    const { saved, attendees } = this.activity;
    if (attendees)
      return { ...this.activity, attendees: await this.plan.locate(getAttendees(this.activity)) };
    if (!saved) return this.activity;
    const address = saved.kind === 'service' ? saved.appointment.address : undefined;
    const latest = await beforeSaving(loadSavedActivity({ ...this.params, ...address })).catch(
      (error: unknown): SavedActivity => {
        if (saved.kind === 'task' || !(error instanceof RecordGone)) throw error;
        return { ...saved, appointment: { ...saved.appointment, participants: [] } };
      },
    );
    return this.withNews({ saved: latest });
  }

  /**
   * A save or a deletion came to no good end. Where it has left somebody on the way, the next one goes on from there; else it
   * begins anew, with the activity as it stands by then.
   */
  async goOn(attendees: Attendee[] = []): Promise<void> {
    const isUnderWay = attendees.some(isOnTheWay);
    this.replace({ ...this.activity, attendees: isUnderWay ? attendees : undefined });
    if (!isUnderWay) await this.readLatest().then(this.replace, () => undefined);
  }

  /** Left without a save: whoever has given up their hour gets that back as soon as the platform answers. */
  readonly restoreBookings = (): void => {
    const { initial, saved, attendees } = this.activity;
    if (!attendees) return;
    const form = saved ? initial : { ...initial, members: [] };
    void this.plan.complete(getAttendees({ ...this.activity, form }), new Date());
  };

  /** The activity is saved or deleted: what the form says is of no use any more. */
  readonly finish = (): void => void (this.finished = true);
  readonly isFinished = (): boolean => this.finished;

  /** On leaving the screen: no answer counts any more. */
  readonly close = (): void => void (this.isClosed = true);

  /** The activity shows as soon as it is there; what the facility offers comes after it. */
  async load(): Promise<void> {
    const { contactId, id = '' } = this.params;
    // They still show what somebody has moved or deleted
    const tellScreensBelow = () => EventAggregatorService.publishServiceErrored(id);
    this.isClosed = false;
    this.show({ isLoading: true });
    const offer = Promise.all([loadLists(), contactId && !id ? loadContact(contactId) : undefined]);
    offer.catch(() => undefined);
    try {
      if (!this.getCurrent().data) {
        const saved = await loadSavedActivity(this.params);
        this.show({ data: this.begin(saved) });
        if (saved.kind === 'service' && saved.appointment.address.id !== id) tellScreensBelow();
      }
      const [lists, contact] = await offer;
      const isRefused =
        contact && (await findRefused(() => this.getForm(undefined, lists, contact))).length > 0;
      this.replace(this.withNews({ lists }, isRefused ? undefined : contact));
    } catch (error) {
      if (error instanceof RecordGone) tellScreensBelow();
      if (this.isClosed) return;
      if (this.getCurrent().data) NotificationService.showFailure(error);
      else this.show({ failure: NotificationService.explainFailure(error) });
    }
    this.show({ isLoading: false });
  }

  private begin(saved?: SavedActivity): EditedActivity {
    const form = this.getForm(saved);
    return { form, initial: form, saved };
  }

  private getForm(saved?: SavedActivity, lists?: ActivityLists, contact?: ActivityContact): ActivityForm {
    return saved
      ? getSavedForm(saved, this.openedAt, lists)
      : getNewForm(this.params, getSignedInOperator(), this.openedAt, { contact, lists });
  }

  private show(changes: Partial<EditorView>): void {
    if (!this.isClosed) this.patch(changes);
  }
}
