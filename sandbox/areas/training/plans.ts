/*
 * Serves the library of training plans: searching it, offering its filters, showing one plan in
 * detail and marking favourites. The search reads its filters from the body, and both the list and
 * the detail build on the same short record of a plan, so a field added there appears in both.
 * Favourites belong to the account that asks and sit in the same store as those of exercises.
 * Nothing here gives a plan to a member.
 */
import type { Call } from '../../http/Call';
import { page } from '../../http/page';
import { refuse } from '../../http/Refusal';
import type { Area } from '../../http/Router';
import { aspirations, expertiseRecord, goalRecord, mainGoals } from '../../world/training/goals';
import { findPlans, type Plan } from '../../world/training/plans';
import { isSessionAvailableIn } from './records';
import { sessionRecord } from './sessionRecord';

/**
 * The upper bound belongs to each range, so the ranges neither overlap nor leave a gap: 30 minutes
 * fall under the first, 31 under the second and 60 under the third.
 */
const durations: Record<string, (minutes: number) => boolean> = {
  LessThan30minutes: (minutes) => minutes <= 30,
  Between30and45minutes: (minutes) => minutes > 30 && minutes <= 45,
  Between45and60minutes: (minutes) => minutes > 45 && minutes <= 60,
  MoreThan60minutes: (minutes) => minutes > 60,
};
/**
 * The place in the list is the number of workouts less one, and the last entry also takes in plans
 * with more than four.
 */
const timesPerWeek = ['OnePerWeek', 'TwoPerWeek', 'ThreePerWeek', 'FourPerWeek'];

const planItem = ({ world, account }: Call, plan: Plan) => ({
  id: plan.id,
  displayName: plan.name,
  specificGoal: goalRecord(plan.goalType),
  maxDuration: `${plan.minutes} min`,
  pictureUrl: plan.pictureUrl,
  isFavorite: world.training.isFavourite(account.id, plan.id),
});

/**
 * One session that cannot be done in the facility rules out the whole plan, even if its other
 * programmes could be used.
 */
const isPlanAvailableIn = ({ programmes }: Plan, facilityUrl: string) =>
  programmes.every(({ sessions }) => sessions.every((one) => isSessionAvailableIn(one, facilityUrl)));

function searchPlans(call: Call) {
  const { body, world, account, facility } = call;
  const text = (body.optionalText('searchFilterText') ?? '').trim().toLowerCase();
  const goals = body.texts('specificGoals');
  const wantedAspirations = body.texts('aspirations');
  const duration = body.optionalText('timeForWorkout');
  const times = body.optionalText('timesForWeek');
  const creators = body.texts('trainingPlanCreators');
  // The filters must all agree, while one match is enough within a list such as goals or
  // aspirations. A duration without an entry in the table finds no plan instead of being ignored.
  // Five workouts a week are capped at 4, giving index 3 and "FourPerWeek". Plans are all treated
  // as the platform's own, so a list of creators without "Platform" leaves the result empty.
  const found = findPlans().filter(
    (plan) =>
      plan.name.toLowerCase().includes(text) &&
      (goals.length === 0 || goals.includes(plan.goalType)) &&
      (wantedAspirations.length === 0 || wantedAspirations.some((one) => plan.aspirations.includes(one))) &&
      (!duration || durations[duration]?.(plan.minutes)) &&
      (!times || timesPerWeek[Math.min(plan.timesPerWeek, 4) - 1] === times) &&
      (creators.length === 0 || creators.includes('Platform')) &&
      (!body.flag('onlyAvailableInMyClub') || isPlanAvailableIn(plan, facility.url)) &&
      (!body.flag('onlyFavorites') || world.training.isFavourite(account.id, plan.id)),
  );
  // The count goes along with the page, and records are built just for the plans on it.
  const { items, totalCount } = page(found, body);
  return { items: items.map((plan) => planItem(call, plan)), totalCount };
}

/**
 * Throws instead of returning nothing, so its callers can use the plan without a check.
 */
function findPlan(id: string): Plan {
  const plan = findPlans().find((one) => one.id === id);
  if (!plan) throw refuse.notFound('Training plan');
  return plan;
}

function planDetail(call: Call) {
  const { body, params, facility } = call;
  const plan = findPlan(params.planId);
  const { programmes, isWeekly, timesPerWeek: times, minutes } = plan;
  // Programmes are given only with showPrograms, and showSessions has no effect without it. With
  // showPrograms alone, each programme has an empty list of sessions. Sessions are numbered from 1
  // by their place in the programme. Three workouts of 45 minutes read "3 workouts a week of about
  // 45 minutes each."
  return {
    trainingPlan: {
      ...planItem(call, plan),
      author: 'Kelvora',
      description: `${times === 1 ? 'One workout' : `${times} workouts`} a week of about ${minutes} minutes each. ${
        isWeekly
          ? 'Every phase builds on the one before.'
          : 'Choose the level that fits the member’s experience.'
      }`,
      planType: isWeekly ? 'Weekly' : 'Standard',
      whoCanUseIt: { name: 'Everybody' },
      trainingPlanFormat: { name: isWeekly ? 'In phases' : 'By level' },
      targetGender: { name: /women|baby/.test(plan.name) ? 'Female' : 'All' },
      trainingPlanWorkoutLocations: [{ name: 'Gym floor' }],
      aspirations: plan.aspirations.map((name) => ({ name })),
      trainingPrograms: body.flag('showPrograms')
        ? programmes.map(({ id, expertise, level, sessions }) => ({
            id,
            expertise: expertiseRecord(expertise),
            level,
            workoutSessions: body.flag('showSessions')
              ? sessions.map((session, index) =>
                  sessionRecord(session, index + 1, { facilityUrl: facility.url }),
                )
              : [],
          }))
        : undefined,
    },
  };
}

export const plansArea: Area = {
  'POST general/{fu}/training/facility/{fid}/SearchLibraryTrainingPlans': searchPlans,
  'POST general/{fu}/training/application/{app}/GetTrainingPlansSearchFilters': () => ({
    mainGoals: mainGoals.map(({ type, name, goals }) => ({
      mainGoalType: type,
      name,
      specificGoals: goals.map(([specificGoalType, goalName]) => ({ specificGoalType, name: goalName })),
    })),
    aspirations: aspirations.map((name) => ({ aspirationType: name, name })),
  }),
  'POST general/{fu}/training/librarytrainingplan/{planId}/GetLibraryTrainingPlan': planDetail,
  'POST general/{fu}/training/user/{userId}/MarkTrainingPlanAsFavorite': ({ world, account, body }) => {
    // Taking the id from the plan found means that an unknown one is refused before a favourite is
    // stored.
    const { id } = findPlan(body.text('libraryTrainingPlanId'));
    world.training.markFavourite(account.id, id, body.flag('makeFavorite'));
  },
};
