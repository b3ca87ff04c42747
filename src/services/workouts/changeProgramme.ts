import { texts } from '@/i18n/texts';
import type { PlannedSessionId } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError, RecordGone } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { changeRecord } from '@/services/repository/changeRecord';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { mapSaveTrainingProgramRequest } from '@/services/repository/mappers/training/saveRequest';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { sendSurely } from '@/services/repository/sendSurely';
import { whenSaved } from '@/services/repository/whenSaved';

const inTurn = savesInTurn();

type Change = (programme: TrainingProgram) => TrainingProgram | Promise<TrainingProgram>;

/**
 * The one way to save a member's programme: reads it fresh and whole, saves what `change` makes of it, and tells every
 * screen. Gives what was saved. Rejects when it was not saved, also when the change throws because it does not fit what
 * it finds; the failure is the caller's to report.
 */
export const changeProgramme = (userId: string, change: Change): Promise<TrainingProgram> =>
  saveInTurn(userId, () =>
    changeRecord(
      {
        read: async () => {
          const found = await loadProgramme(userId);
          if (!found) throw new PlatformError();
          return found;
        },
        write: mapSaveTrainingProgramRequest,
        send: async (request) =>
          requireData(await RepositoryService.saveUserTrainingProgram(userId, request)),
      },
      change,
    ),
  );

/** What a member is to train by from now on. */
export interface NewProgramme {
  send: () => Promise<unknown>;
  /** Whether the member's programme is this one, and not just another one. */
  isThere: (programme: TrainingProgram) => boolean;
}

/** What this phone has given each member last, as far as the platform may have it. */
const given = new Map<string, NewProgramme>();

/**
 * For a form that gives the member another programme: a renewed one, a plan of the library, or by `createProgramme` a new
 * one. It takes the place of the one with the id `replaced`, which `make` is given as it is now. Where the member has got
 * another one from somebody else, the try rejects and names it; the next one takes its place, if the user agrees: `confirm`
 * asks for that, `asksFirst` also before the first try. Where nobody knows whether a try has worked, the next one finds out:
 * it sends nothing if what it asks for is there, and else takes the place of what the first one has brought.
 */
export function replaceProgramme(userId: string, replaced: string | undefined, asksFirst = false) {
  let isAsked = asksFirst;
  let origin: TrainingProgram | undefined;
  let lost: NewProgramme | undefined;
  const isIn = (found: TrainingProgram | undefined, programme: NewProgramme | undefined) =>
    !!found && found.id !== replaced && !!programme?.isThere(found);

  const replace = (make: (origin?: TrainingProgram) => NewProgramme): Promise<void> =>
    saveInTurn(userId, async () => {
      const present = await beforeSaving(loadProgramme(userId, false));
      const last = given.get(userId);
      // Another form has brought it, which the user had left meanwhile
      if (last !== lost && isIn(present, last)) replaced = present?.id;
      if (present && present.id !== replaced && !isIn(present, lost)) {
        replaced = present.id;
        isAsked = true;
        throw new RecordGone(t(texts.assignedMeanwhile, present.name));
      }
      if (present?.id === replaced) origin = present;
      const programme = make(origin);
      if (isIn(present, programme)) return;
      replaced = present?.id;
      lost = undefined;
      given.set(userId, programme);
      try {
        await sendSurely(programme.send, async () => isIn(await loadProgramme(userId, false), programme));
        isAsked = false;
      } catch (error) {
        if (isOutcomeUnknown(error)) lost = programme;
        else given.delete(userId);
        throw error;
      }
    });
  return Object.assign(replace, { confirm: async () => !isAsked || askToOverwrite() });
}

const askToOverwrite = () =>
  new Promise<boolean>((resolve) =>
    NotificationService.showAlertPrompt(
      t(texts.newProgramme),
      t(texts.overwriteAssignedProgramme),
      t(texts.overwrite),
      () => resolve(true),
      () => resolve(false),
    ),
  );

/** A blank programme, as filled in; for `replaceProgramme`. */
export async function createProgramme(userId: string, fillIn: Change): Promise<void> {
  const blank = await beforeSaving(loadBlank(userId));
  if (!blank) throw new PlatformError();
  requireData(await RepositoryService.saveUserTrainingProgramMapped(userId, await fillIn(blank)));
}

/** A change of one session, for `changeProgramme`. Fails where the programme no longer has it. */
export const inSession =
  (id: PlannedSessionId, change: (session: WorkoutSession) => WorkoutSession) =>
  (programme: TrainingProgram): TrainingProgram => {
    const { workoutSessions } = programme;
    if (!workoutSessions.some((session) => session.id === id)) throw new RecordGone(t(texts.noLongerExists));
    return {
      ...programme,
      workoutSessions: workoutSessions.map((session) => (session.id === id ? change(session) : session)),
    };
  };

/**
 * Deletes one session, for `changeProgramme`. Whoever was faster has done the same. Fails while the member trains by it,
 * which a colleague may have started a moment ago.
 */
export const withoutSession =
  (id: PlannedSessionId) =>
  (programme: TrainingProgram): TrainingProgram => {
    const { workoutSessions } = programme;
    if (workoutSessions.some((session) => session.id === id && session.inProgress)) throw new PlatformError();
    return { ...programme, workoutSessions: workoutSessions.filter((session) => session.id !== id) };
  };

const loadProgramme = async (userId: string, whole = true) =>
  dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, whole, whole, false))?.trainingProgram;

const loadBlank = async (userId: string) =>
  dataOf(await RepositoryService.getNewUserTrainingProgramDetail(userId))?.trainingProgram;

/** Every screen hears of a save, also where that can be found out only later. */
const saveInTurn = <Result>(userId: string, work: () => Promise<Result>): Promise<Result> =>
  inTurn(userId, async () => {
    if (!PermissionsUtils.userCanManageContactTrainingProgram()) throw new PlatformError();
    return whenSaved(work(), () => EventAggregatorService.publishUserTrainingProgramUpdated());
  });
