/** Counts the sign-ins, sign-outs and expiries: what was asked for before the last one concerns nobody any more. */
export const sessions = { count: 0 };

type Circumstances = Pick<
  PlatformError,
  'type' | 'field' | 'isOutcomeUnknown' | 'isOfEndedSession' | 'isSavedAfterAll'
>;

/** The platform did not do what it was asked to. Thrown by `dataOf`, told to the user by `showFailure`. */
export class PlatformError extends Error {
  /** The kind of refusal, in the platform's word. */
  readonly type?: string;
  /** What the refusal is about, where the platform says so. */
  readonly field?: string;
  /** No answer came that can be read: what was to be saved may have been saved all the same. */
  readonly isOutcomeUnknown: boolean;
  private readonly hasComeTooLate: boolean;
  private readonly session = sessions.count;
  /** Of a save that is being looked for: answers once somebody knows, with nothing where nobody will. */
  readonly isSavedAfterAll?: Promise<boolean | undefined>;

  /** The message is the platform's own text for the user; empty when it has none. */
  constructor(
    message = '',
    {
      type,
      field,
      isOutcomeUnknown = false,
      isOfEndedSession = false,
      isSavedAfterAll,
    }: Partial<Circumstances> = {},
  ) {
    super(message);
    this.type = type;
    this.field = field;
    this.isOutcomeUnknown = isOutcomeUnknown;
    this.hasComeTooLate = isOfEndedSession;
    this.isSavedAfterAll = isSavedAfterAll;
  }

  /** Whoever had asked is signed out by now: nobody need hear of it. */
  get isOfEndedSession(): boolean {
    return this.hasComeTooLate || this.session !== sessions.count;
  }
}

/** There is no such record any more; the message says so to the user. */
export class RecordGone extends PlatformError {}

/** Nobody knows whether what was to be saved has been saved: there was no answer, or none that could be read. */
export const isOutcomeUnknown = (error: unknown): boolean =>
  !(error instanceof PlatformError) || error.isOutcomeUnknown;

/** Whoever had asked is signed out by now. */
export const isOfEndedSession = (error: unknown): boolean =>
  error instanceof PlatformError && error.isOfEndedSession;

/** No answer came, and whoever had asked is still there: what was asked for comes with the connection. */
export const isConnectionLost = (error: unknown): boolean =>
  error instanceof PlatformError && error.isOutcomeUnknown && !error.isOfEndedSession;
