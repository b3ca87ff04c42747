/**
 * Holds the lists of goals, aspirations and experience levels, and turns a stored type into a
 * record that carries its name as well. The three record functions share one pattern: an undefined
 * or empty type gives undefined, and a type without a listed name serves as its own name.
 */
interface Goal {
  type: string;
  name: string;
  goals: [type: string, name: string][];
}

export const mainGoals: Goal[] = [
  {
    type: 'Weight',
    name: 'Lose weight',
    goals: [
      ['LoseWeight', 'Lose weight'],
      ['KeepWeight', 'Keep the weight'],
    ],
  },
  {
    type: 'Muscle',
    name: 'Build muscle',
    goals: [
      ['Tone', 'Get toned'],
      ['Strength', 'Get stronger'],
      ['MuscleMass', 'Gain muscle mass'],
    ],
  },
  {
    type: 'Health',
    name: 'Health',
    goals: [
      ['BackCare', 'A healthy back'],
      ['Mobility', 'Move freely'],
      ['HealthyAgeing', 'Stay fit with age'],
    ],
  },
  {
    type: 'Sport',
    name: 'Sport',
    goals: [
      ['Endurance', 'Endurance'],
      ['Running', 'Run better'],
      ['TeamSports', 'Team sports'],
    ],
  },
];

export const aspirations = ['Balance', 'Fun', 'Move', 'Power', 'Shape', 'Sport'];

export const expertiseLevels = ['Beginner', 'Intermediate', 'Advanced'];

const rotationModes: Record<string, string> = {
  Cyclical: 'Cyclical',
  CyclicalPerWeek: 'Cyclical per week',
};

/**
 * Keyed by the inner types, so goalRecord('Tone') gets the name 'Get toned', while an outer type
 * such as 'Muscle' isn't found here and keeps 'Muscle' as its name.
 */
const goalNames = new Map(mainGoals.flatMap(({ goals }) => goals));

export const goalRecord = (type: string | undefined) =>
  type ? { specificGoalType: type, name: goalNames.get(type) ?? type } : undefined;

export const expertiseRecord = (type: string | undefined) =>
  type ? { expertiseLevelType: type, name: type } : undefined;

export const rotationRecord = (type: string | undefined) =>
  type ? { workoutRotationModeType: type, name: rotationModes[type] ?? type } : undefined;
