/*
 * Reads workouts and plans from plain text into sessions with prescribed exercises. findPlans
 * parses the list of plans once, readPlan makes three programmes of each line, createSession goes
 * through the lines of a workout, and prescribeAt turns a single exercise text into a load. Ids
 * are derived from names and indexes, so renaming a plan changes the ids of its programmes and
 * their sessions too.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import { stableId } from '../random';
import { exerciseOf } from './exercises';
import { expertiseLevels } from './goals';
import type { ExerciseGroup, PrescribedExercise, Session } from './records';
import { trainingPlans, workoutPlans } from './workoutPlans';
import { prescribe, type Wishes } from './workloads';

/** One way through a plan: for one experience, or one of its phases. */
export interface PlanProgramme {
  id: string;
  expertise: string;
  level: number;
  sessions: Session[];
}

export interface Plan {
  id: string;
  name: string;
  goalType: string;
  aspirations: string[];
  minutes: number;
  isWeekly: boolean;
  timesPerWeek: number;
  pictureUrl: string;
  programmes: PlanProgramme[];
}

/**
 * 'Circuit 3 of 40 s Core: mat/Plank + machine/Crunch' gives three rounds of 40 seconds named
 * 'Core'. The time may be missing, and the single digit allows nine rounds at most.
 */
const groupLine = /^(Circuit|Superset|Sequence) (\d)(?: of (\d+) s)? ([^:]+): (.+)$/;

/** An exercise by its key, behind which the strategy may stand. */
export function prescribeAt(position: number, text: string, wishes?: Wishes): PrescribedExercise {
  // The text is trimmed because splitting a group at '+' leaves spaces around its members. A
  // strategy among the wishes wins over the one in the text.
  const [key = text, strategy] = text.trim().split(' as ');
  const exercise = exerciseOf(key);
  const { id: physicalActivityId, extData } = exercise;
  const physicalActivityData = prescribe(exercise, { strategy, ...wishes });
  return { physicalActivityId, notes: '', position, physicalActivityData, extData };
}

/** A workout for somebody of that experience (1 to 3), its exercises counted round by round. */
export function createSession(name: string, expertise: number, id: string): Session {
  const exercises: PrescribedExercise[] = [];
  const groups: ExerciseGroup[] = [];
  const add = (text: string, wishes?: Wishes): number => {
    // Counted over the whole session, so numbering runs on through groups and rounds.
    const position = exercises.length + 1;
    exercises.push(prescribeAt(position, text, { expertise, ...wishes }));
    return position;
  };
  const plan = workoutPlans[name];
  if (!plan) throw new Error(`No workout ${name}`);
  for (const [index, line] of plan.trim().split('\n').entries()) {
    const group = groupLine.exec(line);
    if (!group) {
      add(line);
      continue;
    }
    const [, groupType, roundTimes, workTime, groupName, members] = knownRows(group);
    const timed = workTime && { target: 'Duration', seconds: Number(workTime) };
    // Each round prescribes its exercises anew with one step each. Two members in three rounds,
    // after three single exercises, give [[4, 5], [6, 7], [8, 9]].
    const rounds = Array.from({ length: Number(roundTimes) }, () =>
      members.split('+').map((text) => add(text, { steps: 1, ...timed })),
    );
    // The group's position counts lines of the workout, not exercises: a group on the second line
    // has 2, however many exercises came before.
    groups.push({
      groupType,
      name: groupName,
      position: index + 1,
      restTime: 15,
      roundRestTime: 60,
      transitionTime: 0,
      workTime: Number(workTime ?? 0),
      targetTime: 0,
      roundTimes: rounds.length,
      rounds,
    });
  }
  const sessionType = plan.includes('circuitRoom/') ? 'LumenoCircuit' : 'Generic';
  return { id, name, sessionType, exercises, groups };
}

function readPlan(line: string): Plan {
  const columns = line.split(' | ');
  const [name, goalType, aspirations, minutes, workouts] = knownRows(columns);
  const workoutNames = workouts.split(', ');
  // A sixth column makes a plan weekly by being there; its content isn't read.
  const isWeekly = columns.length > 5;
  const id = stableId(`plan ${name}`);
  return {
    id,
    name,
    goalType,
    aspirations: aspirations.split(' '),
    minutes: Number(minutes),
    isWeekly,
    timesPerWeek: workoutNames.length,
    pictureUrl: `/platform/pictures/plan/${name.replace(/[^a-z]+/gi, '-')}.png`,
    programmes: expertiseLevels.map((expertise, index) => ({
      id: stableId(`programme ${id} ${index}`),
      // The phases of a plan are all for the same people.
      expertise: isWeekly ? 'Intermediate' : expertise,
      level: index + 1,
      sessions: workoutNames.map((workout, place) =>
        createSession(workout, index + 1, stableId(`session ${id} ${index} ${place}`)),
      ),
    })),
  };
}

/** The library of plans, the same for every facility; read when somebody first asks for it. */
let known: Plan[] | undefined;
/**
 * All callers get the same array, so changing a plan in place changes it for everyone. If parsing
 * throws, nothing is kept and the next call tries again.
 */
export const findPlans = (): Plan[] => (known ??= trainingPlans.trim().split('\n').map(readPlan));
