import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import {
  areActivitiesSaved,
  inActivityTurn,
  whenActivitiesAreSaved,
} from '@/services/agenda/activityActions';
import { activitySaves, withDone } from '@/services/agenda/activityChanges';
import { getUserIds } from '@/services/agenda/activityKinds';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import type { Change } from '@/services/lists/OptimisticState';
import { startBurst } from '@/services/lists/startBurst';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RecordGone } from '@/services/PlatformError';
import { OpenRecord } from '@/services/records/OpenRecord';
import { holdSession } from '@/services/repository/savesInTurn';
import { whenSaved } from '@/services/repository/whenSaved';

import type { ShownActivity } from './ShownActivity';

interface Save<Data> {
  /** Of several saves of one kind that follow each other closely, only the last one is sent. */
  kind: string;
  change: Change<Data>;
  /** Takes all that was changed by those that it stands for. May give what has come of it. */
  send: (change: Change<Data>) => Promise<Data | void>;
  /** Another tap may follow: the save waits a moment for it. */
  mayFollow?: boolean;
  tellFailure?: (error: unknown) => void;
}

interface Waiting<Data> {
  last: Save<Data>;
  changes: Change<Data>[];
  burst: ReturnType<typeof startBurst>;
  answer: Promise<void>;
}

/**
 * A task or an appointment while its page is open. What is changed here shows at once, also on the lists and the
 * calendar below; the other screens hear of it when the platform has agreed. All that goes on when the page is left.
 */
export abstract class OpenActivity<Data> extends OpenRecord<Data> {
  private waiting?: Waiting<Data>;

  constructor(
    name: string,
    private readonly loadData: () => Promise<Data>,
  ) {
    super(name, () => this.loadSaved());
  }

  /** Names the activity on the other screens. */
  abstract readonly id: string;

  /** The activity as the other screens show it. */
  protected abstract toItem(data: Data): CalendarItem;

  /** The activity as its page shows it. */
  abstract describe(data: Data): ShownActivity;

  abstract toggleDone(): void;
  abstract toggleMember(userId: string): void;
  abstract addMember(contact: ContactEntry): void;
  abstract removeMember(userId: string): void;

  /** Whether it is this activity that another screen has changed. */
  concerns(item: CalendarItem): boolean {
    return item.id === this.id;
  }

  /** Another screen has changed it, or this one. */
  follow(_item: CalendarItem): void {
    void this.readAgain();
  }

  /** What the platform has agreed to. */
  protected get accepted(): Data {
    return this.state.getAccepted() ?? this.loaded;
  }

  /** Sends what still waits for another tap: on leaving, so that none is lost. */
  readonly flush = (): void => {
    this.waiting?.burst.end();
    this.waiting = undefined;
  };

  protected save(save: Save<Data>): void {
    const { kind, change, mayFollow = false } = save;
    const { done = false } = this.toItem(change(this.loaded));
    if (this.waiting?.last.kind !== kind) this.flush();
    const waiting = (this.waiting ??= this.startWaiting(save));
    waiting.last = save;
    waiting.changes.push(change);
    waiting.burst.goOn();
    if (!mayFollow) this.flush();

    activitySaves.add({ apply: withDone(this.id, done), answer: waiting.answer });
    const { tellFailure = NotificationService.showGeneralFailure } = save;
    this.attempt(change, () => waiting.answer).catch(async (error: unknown) => {
      // Of changes that went out together, the last one tells for all
      if (waiting.last !== save) return;
      // That the activity is gone the page says itself, unless it was left
      if (error instanceof RecordGone) await this.readAgain();
      if (this.getCurrent().failure === undefined) tellFailure(error);
    });
  }

  private startWaiting(last: Save<Data>): Waiting<Data> {
    const burst = startBurst();
    const requireSession = holdSession();
    const waiting: Waiting<Data> = {
      last,
      changes: [],
      burst,
      answer: inActivityTurn(this.id, async () => {
        await burst.over;
        if (this.waiting === waiting) this.waiting = undefined;
        requireSession();
        await this.run(waiting);
      }),
    };
    return waiting;
  }

  private async run({ last, changes, answer }: Waiting<Data>): Promise<void> {
    const { done, users } = this.toItem(this.accepted);
    const change: Change<Data> = (latest) => changes.reduce((data, apply) => apply(data), latest);
    await whenSaved(last.send(change), (saved) => {
      const item = this.toItem(saved ?? change(this.accepted));
      const news = { ...item, wasDone: !!done, formerUserIds: getUserIds(users) };
      // Not before the change is settled: lists that load anew would lay it over what they get
      void Promise.allSettled([answer]).then(() => EventAggregatorService.publishTaskUpdated(news));
    });
  }

  /** Waits for ticks made in a list a moment ago: an earlier answer would not have them. */
  private async loadSaved(): Promise<Data> {
    if (!(await areActivitiesSaved(this.id)))
      void whenActivitiesAreSaved(this.id).then(() => this.readAgain());
    return this.loadData();
  }
}
