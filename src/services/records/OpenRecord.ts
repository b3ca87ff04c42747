import { type Change, OptimisticState } from '@/services/lists/OptimisticState';
import { explainFailure, showFailure } from '@/services/notices';

/** A record as a screen shows it, and what a screen does with it. */
export interface RecordView<Data> {
  /** None until it has been loaded. Stays when a later load fails. */
  data?: Data;
  /** Why there is nothing to show, in words for the user. */
  failure?: string;
  isLoading: boolean;
  reload: () => Promise<void>;
  /** A change that nobody can refuse any more, such as the news of another screen. */
  update: (change: Change<Data>) => void;
  /** Shows a change at once and takes it back, it alone, when `send` fails; the failure is the caller's to report. */
  attempt: (change: Change<Data>, send: () => Promise<void>) => Promise<void>;
}

/** One record while a screen shows it. For React: `useOpenRecord`, or `useRecord` where nothing more is needed. */
export class OpenRecord<Data> {
  protected readonly state = new OptimisticState<Data | undefined>(undefined);
  private isLoading = false;
  private failure?: string;
  private view = this.draw();
  private readonly listeners = new Set<() => void>();

  /** Another name is another record. */
  constructor(
    readonly name: string,
    private readonly ask: () => Promise<Data>,
  ) {
    this.state.subscribe(() => this.show());
  }

  readonly getCurrent = (): RecordView<Data> => this.view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  readonly load = (): Promise<void> => this.take(this.ask, (_, data) => data);

  readonly update = (change: Change<Data>): void => this.state.update(ifLoaded(change));

  readonly attempt = (change: Change<Data>, send: () => Promise<void>): Promise<void> =>
    this.state.attempt(ifLoaded(change), send);

  /** On leaving the screen: no answer counts any more. Changes under way still reach the platform. */
  readonly close = (): void => this.state.cancelLoads();

  /** Loads the record or a part of it. What is shown stays when that fails, and the user hears of it. */
  protected async take<Answer>(
    ask: () => Promise<Answer>,
    receive: (before: Data | undefined, answer: Answer) => Data | undefined,
  ): Promise<void> {
    this.isLoading = true;
    this.show();
    try {
      // A superseded load leaves the marks to its successor
      if (!(await this.state.load(ask, receive))) return;
      this.failure = undefined;
    } catch (error) {
      if (this.state.getCurrent()) showFailure(error);
      else this.failure = explainFailure(error);
    }
    this.isLoading = false;
    this.show();
  }

  private show(): void {
    this.view = this.draw();
    this.listeners.forEach((listener) => listener());
  }

  private draw(): RecordView<Data> {
    const { isLoading, failure, load, update, attempt } = this;
    return { data: this.state.getCurrent(), failure, isLoading, reload: load, update, attempt };
  }
}

const ifLoaded =
  <Data>(change: Change<Data>): Change<Data | undefined> =>
  (data) =>
    data && change(data);
