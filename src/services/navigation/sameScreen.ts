import type { AllRoutes, ContactNewTrainingProgramRoutes, PerformedWorkoutSessionRoutes } from './routes';

type Routes = AllRoutes & PerformedWorkoutSessionRoutes & ContactNewTrainingProgramRoutes;
type Params<Name extends keyof Routes> = NonNullable<Routes[Name]>;
type Comparison<P> = (shown: P, asked: P) => boolean;

function by<P extends object>(...keys: (keyof P)[]): Comparison<P> {
  return (shown, asked) => keys.every((key) => String(shown[key]) === String(asked[key]));
}

/**
 * Screens read their parameters when they are created, so other parameters are another screen. Named here are
 * the routes where only some of them say so; the screen learns of a change of the others while it lives.
 */
const comparisons: { [Name in keyof Routes]?: Comparison<Params<Name>> } = {
  taskDetail: by('taskId'),
  serviceDetail: by('id', 'partitionDate'),
  classDetail: by('id', 'partitionDate'),
  // Opened by the conversation or by the member, whichever the opener knows.
  conversationDetail: (shown, asked) =>
    shown.id && asked.id
      ? shown.id === asked.id
      : Boolean(asked.mainUserId) && shown.mainUserId === asked.mainUserId,
  contactWorkoutSession: by('userId', 'workoutSessionId'),
  editWorkoutItems: by('userId', 'workoutSessionId', 'inProgress', 'idCr'),
  editWorkoutItemsGroup: by('userId', 'workoutSessionId', 'inProgress', 'idCr', 'groupWorkoutItemIndex'),
  // A sign-out under way is not started again.
  logout: () => true,
};

function haveSameFields(shown: object, asked: object): boolean {
  const fieldsOf = (params: object) =>
    new Map(Object.entries(params).filter(([, value]) => value !== undefined));
  const [a, b] = [fieldsOf(shown), fieldsOf(asked)];
  return a.size === b.size && [...a].every(([key, value]) => Object.is(value, b.get(key)));
}

/** Whether a screen that was opened with the parameters `shown` is the one that `asked` means. */
export function isSameScreen(name: string, shown: object = {}, asked: object = {}): boolean {
  const compare = (comparisons as Record<string, Comparison<object> | undefined>)[name] ?? haveSameFields;
  return compare(shown, asked);
}
