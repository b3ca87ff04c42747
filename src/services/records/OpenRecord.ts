import { type Change, OptimisticState } from '@/services/lists/OptimisticState';
import { SavesUnderWay } from '@/services/lists/SavesUnderWay';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isConnectionLost, RecordGone } from '@/services/PlatformError';
import { changeRecord, type WholeRecord } from '@/services/repository/changeRecord';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { Store } from '@/services/Store';

/** A record as a screen shows it, and what a screen does with it. */
export interface RecordView<Data> {
  /** None until it has been loaded. Stays when a later load fails. */
  data?: Data;
  /** Why there is nothing to show, in words for the user. */
  failure?: string;
  /** It exists no longer: another try would change nothing. */
  isGone?: boolean;
  isLoading: boolean;
  reload: () => Promise<void>;
  /** Loads what may have changed, without a word and as often as it takes. Resolves after the first try. */
  readAgain: () => Promise<void>;
  /** A change that nobody can refuse any more, such as the news of another screen. */
  update: (change: Change<Data>) => void;
  /** Shows a change at once and takes it back, it alone, when `send` fails; the failure is the caller's to report. */
  attempt: (change: Change<Data>, send: () => Promise<void>) => Promise<void>;
}

/** Saves under way, by the names of their records: whoever opens a record meanwhile sees them, too. */
const savesOfRecords = new Map<string, SavesUnderWay<any>>();

function savesOf(name: string): SavesUnderWay<any> {
  const saves = savesOfRecords.get(name) ?? new SavesUnderWay();
  savesOfRecords.set(name, saves);
  return saves;
}

/** `attempt` for a screen that changes a record which others show. */
export function attemptOn<Data>(
  name: string,
  change: Change<Data>,
  send: () => Promise<void>,
): Promise<void> {
  return savesOf(name).add({ apply: change, answer: send() });
}

/** What is saved whole is read first: that waits for the save before it, whichever screen has made it. */
const inTurn = savesInTurn();

/** One record while a screen shows it. A class with operations of its own extends it; else `useRecord` is enough. */
export class OpenRecord<Data> extends Store<RecordView<Data>> {
  protected readonly state: OptimisticState<Data | undefined, Data>;
  private takeBackNotice = () => {};

  /** The name tells records apart: another one is another record. */
  constructor(
    readonly name: string,
    private readonly ask: () => Promise<Data>,
  ) {
    super({
      isLoading: false,
      reload: () => this.load(),
      readAgain: () => this.readAgain(),
      update: (change) => this.update(change),
      attempt: (change, send) => this.attempt(change, send),
    });
    this.state = new OptimisticState<Data | undefined, Data>(undefined, {
      fit: (change) => (data) => data && change(data),
      saves: savesOf(name),
      readAgain: async () => {
        if (this.getCurrent().isLoading) throw new Error('The record is being loaded');
        if (!(await this.takeAnswer())) throw new Error('Another load came between');
      },
    });
    this.state.subscribe(() => this.patch({ data: this.state.getCurrent() }));
  }

  /** For all that can be done only once the record is on screen. */
  get loaded(): Data {
    const { data } = this.getCurrent();
    if (!data) throw new Error(`There is no ${this.name} yet`);
    return data;
  }

  readonly load = async (): Promise<void> => {
    this.takeBackNotice();
    this.patch({ isLoading: true });
    let comesBack = false;
    try {
      // A newer load is running, and sets the marks itself
      if (!(await this.takeAnswer())) return;
    } catch (error) {
      if (this.state.getCurrent()) this.takeBackNotice = NotificationService.showFailure(error);
      else this.patch({ failure: NotificationService.explainFailure(error), isGone: false });
      comesBack = isConnectionLost(error);
    }
    this.patch({ isLoading: false });
    if (comesBack) void this.readAgain();
  };

  readonly readAgain = (): Promise<void> => this.state.readAgain();

  /** The user has come back to what shows. */
  takeUp(): void {
    void this.readAgain();
  }

  readonly update = (change: Change<Data>): void => this.state.update(change);

  /** After a failure the record is read again: what stood in the way may be a colleague's change. */
  readonly attempt = async (change: Change<Data>, send: () => Promise<void>): Promise<void> => {
    try {
      await this.state.attempt(change, send);
    } catch (error) {
      void this.readAgain();
      throw error;
    }
  };

  /**
   * The same for what the platform takes only as a whole, by `changeRecord`. Gives the record as it was saved; the screen
   * shows what others have changed in it, too.
   */
  async changeWhole<Request>(
    change: Change<Data>,
    whole: Omit<WholeRecord<Data, Request>, 'read'>,
  ): Promise<Data> {
    const saved = inTurn(this.name, () => changeRecord({ ...whole, read: this.ask }, change));
    await this.attempt(change, async () => void (await saved));
    void this.readAgain();
    return saved;
  }

  /** On leaving the screen: no answer counts any more. Changes under way still reach the platform. */
  readonly close = (): void => {
    this.takeBackNotice();
    this.state.cancelLoads();
  };

  private async takeAnswer(): Promise<boolean> {
    let failure: string | undefined;
    const ask = () =>
      this.ask().catch((error: unknown) => {
        if (!(error instanceof RecordGone)) throw error;
        failure = error.message;
        return undefined;
      });
    const counts = await this.state.load<Data | undefined>(ask, (_, data) => data);
    if (counts) {
      this.takeBackNotice();
      this.patch({ failure, isGone: failure !== undefined });
    }
    return counts;
  }
}
