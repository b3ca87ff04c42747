/*
 * Keeps the training programme of each member: reading, saving, renewing and assigning it,
 * preparing a blank one, and summing up how the member trains by it. A member has one current
 * programme, stored by user id, and whatever changes it passes through keep, which checks the
 * permission and remembers the ids of programmes that were replaced. Saving looks at those ids
 * first, so that an outdated copy cannot displace a newer programme. Replies are built from the
 * stored programme, with the workouts on record adding the running session, the ratings and the
 * last starts.
 */
import { randomUUID } from 'node:crypto';

import { atMinute, dayOf, daysBetween, timeText } from '../../days';
import type { Call } from '../../http/Call';
import { refuse } from '../../http/Refusal';
import type { Area } from '../../http/Router';
import { permissions } from '../../world/permissions';
import { expertiseRecord, goalRecord, rotationRecord } from '../../world/training/goals';
import { findPlans, type Plan, type PlanProgramme } from '../../world/training/plans';
import type { MemberProgramme, Programme, Workout } from '../../world/training/records';
import { findPlanProgramme, programmeFromPlan } from '../../world/training/Training';
import { findMember } from '../contacts';
import { readProgramme } from './readTraining';
import { sessionRecord } from './sessionRecord';

/** None for a programme that ends after a number of workouts, or never. */
function expiryOf(programme: MemberProgramme): Date | undefined {
  // The weeks count from limitedOn, which is set when a limit is added later. Without it they
  // count from the assignment.
  const { assignedOn, limitedOn = assignedOn, expirationMode, expirationValue } = programme;
  if (expirationMode !== 'ByWeeks' || expirationValue === 0) return undefined;
  // The weeks become days: a value of 8 ends the programme 56 days after the day it counts from.
  return atMinute(dayOf(limitedOn), 0, expirationValue * 7);
}

function programmeRecord(call: Call, programme: MemberProgramme) {
  const { world, facility, body } = call;
  const running = world.training.runningWorkout(programme.userId);
  // The fields named in these three steps are reshaped below or left out, and the rest go into the
  // reply as they are. A field newly added to MemberProgramme therefore reaches the client unless
  // it is taken out here.
  const { sessions, userId, lastUpdate, assignedOn, limitedOn, ...data } = programme;
  const { expirationMode, expirationValue, ...rest } = data;
  const { specificGoalType, expertiseLevelType, workoutRotationModeType, ...plain } = rest;
  const expiresOn = expiryOf(programme);
  return {
    ...plain,
    specificGoal: goalRecord(specificGoalType),
    expertiseLevel: expertiseRecord(expertiseLevelType),
    workoutRotationMode: rotationRecord(workoutRotationModeType),
    validityPeriod: {
      expirationMode,
      expirationValue,
      validityDescription: `${expirationValue} ${expirationMode === 'ByWeeks' ? 'weeks' : 'workouts'}`,
    },
    assignedOn: timeText(assignedOn),
    expiresOn: expiresOn && timeText(expiresOn),
    lastUpdateDate: timeText(lastUpdate),
    extData: {},
    workoutSessions: sessions.map((session, index) =>
      sessionRecord(session, index + 1, {
        facilityUrl: facility.url,
        showExercises: body.flag('showPhysicalActivities'),
        showWorkloads: body.flag('showWorkloads'),
        // That it runs, not what has been done: the programme is what is saved back.
        workout: running?.session.id === session.id ? { ...running, results: new Map() } : undefined,
      }),
    ),
  };
}

/**
 * Undefined when the member has no programme. The key is the id of the member found, the same one
 * that keep stores under.
 */
const findProgramme = (call: Call): MemberProgramme | undefined =>
  call.world.training.programmes.get(findMember(call, { userId: call.params.userId }).userId);

/**
 * What keep cannot work out for itself, as it depends on whether the programme is new, saved again
 * or renewed.
 */
type Assigned = Pick<MemberProgramme, 'assignedOn' | 'limitedOn' | 'planAuthor'>;

/** Takes the place of what the member trained by before. */
function keep(
  call: Call,
  programme: Programme,
  { assignedOn, limitedOn, planAuthor }: Assigned,
): MemberProgramme {
  // Saving, renewing and assigning all end here, so this one check covers them, and it comes
  // before anything is changed.
  call.requirePermission(permissions.manageTrainingProgramme);
  const member = findMember(call, { userId: call.params.userId });
  const { userId } = member;
  // The order matters: a programme handed over may still carry such fields from its earlier life,
  // and those after the spread replace them. A limitedOn that was not given overwrites an old one
  // with undefined, so the weeks count from the assignment again.
  const kept = {
    ...programme,
    userId,
    planAuthor,
    assignedOn,
    limitedOn,
    lastUpdate: call.world.now(),
    lastUpdateBy: staffName(call),
  };
  const { programmes, formerProgrammes } = call.world.training;
  const before = programmes.get(userId);
  // Saving under the same id is a change and not a replacement. If that id were added here, the
  // next save of the programme would be refused.
  if (before && before.id !== kept.id) formerProgrammes.add(before.id);
  programmes.set(userId, kept);
  member.lastInteraction = call.world.now();
  return kept;
}

const staffName = ({ staff }: Call) => `${staff.firstName} ${staff.lastName}`;

/** One that the member has keeps its beginning; any other begins today. */
function saveProgramme(call: Call) {
  const programme = readProgramme(call.body.record('userTrainingProgram'));
  // Changes of a phone that has not heard of the new one would take its place.
  if (call.world.training.formerProgrammes.has(programme.id)) {
    throw refuse.invalid('The member has got another programme in the meantime.');
  }
  const current = findProgramme(call);
  const now = call.world.now();
  // The start of the limit depends on the programme as it was before this save. If it already had
  // an expiry, the count goes on; if not, it begins now. A programme assigned 60 days ago without
  // a limit and now saved with 4 weeks ends in 28 days; counted from its assignment, it would have
  // ended 32 days ago.
  const assigned =
    current?.id === programme.id
      ? { ...current, limitedOn: expiryOf(current) ? current.limitedOn : now }
      : { assignedOn: now, planAuthor: staffName(call) };
  return { userTrainingProgramId: keep(call, programme, assigned).id };
}

function renewProgramme(call: Call) {
  const { body, world } = call;
  const current = findProgramme(call);
  if (!current) throw refuse.notFound('Training programme');
  // The deep copy keeps the new programme from sharing its sessions with the old one. The new id
  // makes keep list the old programme as a former one. The sessions keep their ids, so workouts
  // begun before the renewal still show up in lastStarted.
  const renewed = {
    ...structuredClone(current),
    id: randomUUID(),
    name: body.text('name'),
    editMode: body.text('editMode'),
    progressionsEnabled: body.flag('progressionsEnabled'),
    expirationMode: body.text('expirationMode'),
    expirationValue: body.number('expirationValue'),
  };
  // The author stays the same, whoever renews it. Leaving limitedOn out makes the weeks count from
  // today.
  const { planAuthor } = current;
  return { userTrainingProgramId: keep(call, renewed, { planAuthor, assignedOn: world.now() }).id };
}

/** To be filled in: nobody trains by it before it is saved. */
function blankProgramme(call: Call) {
  const { userId } = findMember(call, { userId: call.params.userId });
  const now = call.world.now();
  // This is only sent back, never stored. When it is saved later its id is not the member's
  // current one, so saveProgramme sets a fresh assignment and author.
  const programme: MemberProgramme = {
    id: randomUUID(),
    userId,
    name: '',
    description: '',
    nutritionalTips: '',
    lifestyleTips: '',
    pictureUrl: '/platform/pictures/plan/New-programme.png',
    editMode: 'Edit',
    progressionsEnabled: false,
    workoutRotationModeType: 'Cyclical',
    expertiseLevelType: 'Intermediate',
    expirationMode: 'ByWeeks',
    expirationValue: 8,
    targetWorkouts: 2,
    planAuthor: staffName(call),
    assignedOn: now,
    lastUpdate: now,
    lastUpdateBy: staffName(call),
    sessions: [{ id: randomUUID(), name: 'Workout 1', sessionType: 'Generic', exercises: [], groups: [] }],
  };
  return { userTrainingProgramDetails: programmeRecord(call, programme) };
}

function summary(call: Call) {
  const programme = findProgramme(call);
  if (!programme) return {};
  const { name, pictureUrl, assignedOn, lastUpdate, lastUpdateBy, targetWorkouts, userId } = programme;
  const { workouts } = call.world.training;
  const today = dayOf(call.world.now());
  // Workouts without results do not count. Those done by earlier programmes do, as the filter asks
  // for the member and not for the programme.
  const own = workouts.filter((one) => one.userId === userId && one.results.size > 0);
  // Today and the six days before it: a workout 6 days ago counts, one 7 days ago does not.
  const ofLastWeek = own.filter((one) => daysBetween(dayOf(one.startedOn), today) < 7);
  const expiresOn = expiryOf(programme);
  return {
    name,
    pictureUrl,
    expirationDate: expiresOn && String(dayOf(expiresOn)),
    assignedOn: timeText(assignedOn),
    lastUpdatedOn: timeText(lastUpdate),
    lastUpdatedBy: lastUpdateBy,
    targetWorkouts,
    avgRating: averageRating(own),
    weeklyCompliance: ofLastWeek.length,
    specificGoal: goalRecord(programme.specificGoalType),
    expertiseLevel: expertiseRecord(programme.expertiseLevelType),
  };
}

/** Of the members' own ratings, from 1 to 5; 0 as long as there are none. */
function averageRating(workouts: Workout[]): number {
  // A missing rating becomes an empty list, which flatMap drops, so unrated workouts do not lower
  // the average.
  const ratings = workouts.flatMap(({ rating }) => rating ?? []);
  const sum = ratings.reduce((total, rating) => total + rating, 0);
  // Rounded to one decimal: ratings of 4, 5 and 4 add up to 13, the average is 4.33, times ten
  // rounds to 43, and the result is 4.3. The check on the length avoids dividing by zero.
  return ratings.length > 0 ? Math.round((sum / ratings.length) * 10) / 10 : 0;
}

/** When each session of the programme was begun last; those that never were are left out. */
function lastStarted(call: Call) {
  const programme = findProgramme(call);
  const { workouts } = call.world.training;
  return {
    tPLastStartedWorkouts: (programme?.sessions ?? []).flatMap(({ id }) => {
      // Takes the last entry in the list, not the greatest date, so it relies on workouts being
      // stored in the order they were begun.
      const last = workouts.findLast((one) => one.userId === programme?.userId && one.session.id === id);
      return last ? [{ sessionId: id, startedOn: timeText(last.startedOn) }] : [];
    }),
  };
}

function assign(call: Call, plan: Plan, chosen: PlanProgramme[]) {
  const programme = programmeFromPlan(plan, chosen);
  // The new programme brings its own planAuthor. The date has to follow the spread to take effect.
  return { userTrainingProgramId: keep(call, programme, { ...programme, assignedOn: call.world.now() }).id };
}

export const programmesArea: Area = {
  'POST general/{fu}/training/user/{userId}/GetUserTrainingProgram': (call) => {
    const programme = findProgramme(call);
    return programme ? { userTrainingProgramDetails: programmeRecord(call, programme) } : {};
  },
  'POST general/{fu}/Training/User/{userId}/NewUserTrainingProgram': blankProgramme,
  'POST general/{fu}/training/user/{userId}/SaveUserTrainingProgram': saveProgramme,
  'POST general/{fu}/Training/User/{userId}/RenewUserTrainingProgram': renewProgramme,
  'POST general/{fu}/training/user/{userId}/TrainingProgramSummary': summary,
  'POST general/{fu}/training/user/{userId}/GetTPLastStartedWorkouts': lastStarted,
  'POST general/{fu}/training/user/{userId}/AssignTrainingProgram': (call) => {
    const found = findPlanProgramme(call.body.text('libraryTrainingProgramId'));
    if (!found) throw refuse.notFound('Training programme');
    // Found is a pair of the plan and one of its programmes, and just that programme is assigned.
    return assign(call, found[0], [found[1]]);
  },
  'POST general/{fu}/training/user/{userId}/AssignLibraryTrainingPlan': (call) => {
    const plan = findPlans().find(({ id }) => id === call.body.text('libraryTrainingPlanId'));
    if (!plan) throw refuse.notFound('Training plan');
    // The programmes of a weekly plan are phases that follow one another, so the member gets them
    // all. Otherwise they are levels to choose from, and the first is taken.
    return assign(call, plan, plan.isWeekly ? plan.programmes : plan.programmes.slice(0, 1));
  },
};
