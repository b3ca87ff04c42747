/*
 * Fills a new Training with programmes, past workouts and workouts under way. createTraining goes
 * through the trainees twice: first to give programmes and invent histories, then to let some of
 * them train now, as letTrain looks up the programme stored in the first pass. createProgramme
 * adapts a plan to one member, and addInstructions writes the coach's notes into it. Chance is
 * drawn from one Random per member, so the order of the calls on it matters for what comes out.
 */
import { randomUUID } from 'node:crypto';

import { addDays, atMinute, dayOf } from '../../days';
import type { Member } from '../members';
import { Random } from '../random';
import type { StaffMember } from '../staff';
import { findExercise } from './exercises';
import { expertiseLevels } from './goals';
import { createHistory } from './history';
import { trainOn } from './machines';
import { createSession, findPlans } from './plans';
import type { MemberProgramme, PrescribedExercise, Workout } from './records';
import type { Trainee } from './trainees';
import { emptyFreeSession, programmeFromPlan, Training } from './Training';

/** What a coach writes beside an exercise, by its movement. */
const instructions: Record<string, string[]> = {
  Push: ['Breathe out when you push.', 'Slowly back to the start.'],
  Pull: ['Slowly back to the start.', 'No swinging.'],
  Squat: ['Stop when the knee hurts.', 'Heels stay on the floor.'],
  Hinge: ['Back straight, hips go back.', 'Light weight until the movement is right.'],
  Stretch: ['Breathe calmly, do not bounce.'],
  Hold: ['Better short and clean than long.'],
  Locomotion: ['You should still be able to talk.'],
};

/** Programmes, and what was trained by them or without one. */
export function createTraining(trainees: Trainee[], staff: StaffMember[], now: Date): Training {
  const training = new Training();
  const past: Workout[] = [];
  for (const trainee of trainees) {
    const { member } = trainee;
    // Made from the user id, so the draws for one trainee don't use up those of another. The
    // programme draws first and the history goes on from there.
    const random = new Random(`training ${member.userId}`);
    const programme = trainee.trainsFreely ? undefined : createProgramme(trainee, staff, random, now);
    if (programme) training.programmes.set(member.userId, programme);
    past.push(...createHistory({ trainee, programme, random, now }));
  }
  // The histories come member by member; sorting mixes them into one run from oldest to newest
  // before they are handed over.
  past.sort((a, b) => a.startedOn.getTime() - b.startedOn.getTime());
  training.addPast(past);
  for (const { member, trainsNow } of trainees) if (trainsNow) letTrain(training, member, now);
  return training;
}

function createProgramme(
  { member, expertise, planName, weeksAgo, programme: special, hasOtherSessions }: Trainee,
  staff: StaffMember[],
  random: Random,
  now: Date,
): MemberProgramme {
  const plans = findPlans();
  // A missing or unknown name leads to a random plan instead of an error.
  const plan = plans.find((one) => one.name === planName) ?? random.pick(plans);
  // A weekly plan keeps all its programmes as phases; otherwise just the one for the experience is
  // taken, for 2 slice(1, 2), the second.
  const chosen = plan.isWeekly ? plan.programmes : plan.programmes.slice(expertise - 1, expertise);
  // No weeks, or 0, leaves it to chance; 10 weeks are 70 days.
  const daysAgo = weeksAgo ? weeksAgo * 7 : random.between(12, 50);
  const assignedOn = atMinute(addDays(dayOf(now), -daysAgo), random.between(9 * 60, 19 * 60));
  const coachId = member.assignedStaffs[0]?.staffId;
  const coach = staff.find((one) => one.staffId === coachId) ?? random.pick(staff);
  // The trainee's own settings come last and replace those of the plan, such as an expirationValue
  // of 0.
  const programme = { ...programmeFromPlan(plan, chosen), ...special };
  if (hasOtherSessions) {
    // Added before the instructions are written, so the circuit room's exercises can get notes
    // too. Its id is new at every start, unlike those of the plans.
    programme.sessions.push(emptyFreeSession(), createSession('Circuit room', expertise, randomUUID()));
  }
  for (const { exercises } of programme.sessions) addInstructions(exercises, random);
  return {
    ...programme,
    expertiseLevelType: expertiseLevels[expertise - 1],
    userId: member.userId,
    assignedOn,
    lastUpdate: assignedOn,
    lastUpdateBy: `${coach.firstName} ${coach.lastName}`,
  };
}

/** The same words in every round of a group. */
function addInstructions(exercises: PrescribedExercise[], random: Random): void {
  for (const exercise of exercises) {
    const { physicalActivityId } = exercise;
    const texts = instructions[findExercise(physicalActivityId)?.movement ?? ''];
    // Finds the exercise itself at its first appearance, since the search goes from the front.
    // Later ones copy the note, even an empty one, so chance decides once for each activity in a
    // session.
    const before = exercises.find((one) => one.physicalActivityId === physicalActivityId);
    if (before !== exercise) exercise.notes = before?.notes ?? '';
    else if (texts && random.chance(0.25)) exercise.notes = random.pick(texts);
  }
}

function letTrain(training: Training, { userId, facilityId }: Member, now: Date): void {
  const minutesAgo = (minutes: number) => new Date(now.getTime() - minutes * 60_000);
  const programme = training.programmes.get(userId);
  const workout = training.start({
    userId,
    facilityId,
    session: programme?.sessions[0] ?? emptyFreeSession(),
    programmeName: programme?.name,
    startedOn: minutesAgo(25),
  });
  // From the earliest to the latest, as each call completes the next exercise still to do: they
  // end 5, 10 and 15 minutes after the start.
  for (const minutes of [20, 15, 10]) trainOn(workout, minutesAgo(minutes));
  training.onMachines.push(userId);
}
