/** How an exercise is measured and prescribed. */
export type LoadKind =
  | 'weights'
  | 'stack'
  | 'repetitions'
  | 'hold'
  | 'cardio'
  | 'profile'
  | 'phases'
  | 'heartRate'
  | 'activity'
  | 'roomCircuit';

/**
 * Shared by all exercises done with it: readLine puts the same object into each of them, so a
 * change to one is seen by all.
 */
export interface Equipment {
  /**
   * Stands before the colon in an exercise's full name, as in "Barbell: Bench press".
   */
  name: string;
  /**
   * Not the same as the key in allEquipment: "body" has the type 'BodyWeight' and "studio" has
   * 'Class'.
   */
  type: string;
  group: string;
  /** The word behind "#" by which the app asks for its exercises. */
  category: string;
  /**
   * Only the usual kind. A line in the exercise lists can name another, as "Hill profile" does,
   * which is a 'profile' on a treadmill although the treadmill itself is 'cardio'.
   */
  kind: LoadKind;
  /** What can be set on a cardio machine besides the time. */
  settings: string[];
  /** Of the weight on a barbell, what one moves with it. */
  weightShare: number;
  /** From one weight to the next. */
  weightStep: number;
}

/**
 * The three required fields are those for which there is no sensible default; leaving one out is a
 * compile error.
 */
type Description = Partial<Equipment> & Pick<Equipment, 'name' | 'category' | 'kind'>;

/**
 * The description is spread last and so overrides the defaults. Machines, cable stations and
 * Strivon give no weight step and keep 5, while the free weights bring their own.
 */
const equipment = (group: string, type: string, rest: Description): Equipment => ({
  group,
  type,
  settings: [],
  weightShare: 1,
  weightStep: 5,
  ...rest,
});

/**
 * A share of 0.35 for dumbbells stands for 35 where a barbell would carry 100. The step defaults
 * to 2.5 here, not to the general 5; dumbbells go by 2 and kettlebells by 4.
 */
const free = (name: string, type: string, weightShare: number, weightStep = 2.5) =>
  equipment('Free weights', type, { name, category: 'freeweight', kind: 'weights', weightShare, weightStep });
/**
 * Counted in repetitions, so these offer no execution modes. The foam roller is in the same group
 * but is built without this helper, because it is held for a time.
 */
const tool = (name: string, type: string) =>
  equipment('Accessories', type, { name, category: 'tools', kind: 'repetitions' });
/**
 * A setting has to be spelled like a key of the ranges in constraints.ts, as all of those below
 * are; constraintsOf drops a name it does not know. Machines that list none have only their level.
 */
const cardio = (name: string, type: string, settings = ['Level']) =>
  equipment('Cardio', type, { name, category: 'cardio', kind: 'cardio', settings });

/**
 * The keys are the words at the end of the exercise lines and the first part of every exercise
 * key. Renaming one therefore means changing those lines too, and it gives the exercises concerned
 * new ids. The categories 'cables' and 'strivon' also steer constraints.ts, which picks the plates
 * and the execution modes by them. With "satisfies" the entries are checked while the exact keys
 * stay known to the compiler.
 */
export const allEquipment = {
  barbell: free('Barbell', 'Barbell', 1),
  dumbbells: free('Dumbbells', 'Dumbbells', 0.35, 2),
  kettlebell: free('Kettlebell', 'Kettlebell', 0.4, 4),
  ezBar: free('EZ bar', 'EzBar', 0.8),
  smith: free('Smith machine', 'SmithMachine', 1),
  machine: equipment('Strength machines', 'Machine', {
    name: 'Machine',
    category: 'isotonic',
    kind: 'stack',
  }),
  cable: equipment('Strength machines', 'Cable', {
    name: 'Cable station',
    category: 'cables',
    kind: 'stack',
    weightShare: 0.5,
  }),
  strivon: equipment('Strength machines', 'Strivon', {
    name: 'Strivon',
    category: 'strivon',
    kind: 'weights',
    weightShare: 0.9,
  }),
  band: tool('Resistance band', 'Band'),
  suspension: tool('Suspension trainer', 'Suspension'),
  medicineBall: tool('Medicine ball', 'MedicineBall'),
  ball: tool('Exercise ball', 'Ball'),
  box: tool('Box', 'Box'),
  rope: tool('Battle rope', 'Rope'),
  roller: equipment('Accessories', 'Roller', { name: 'Foam roller', category: 'tools', kind: 'hold' }),
  body: equipment('No equipment', 'BodyWeight', {
    name: 'Body weight',
    category: 'bodyweight',
    kind: 'repetitions',
  }),
  mat: equipment('No equipment', 'Mat', { name: 'Mat', category: 'stretching', kind: 'hold' }),
  treadmill: cardio('Treadmill', 'Treadmill', ['Speed', 'Grade']),
  bike: cardio('Bike', 'Bike', ['Level', 'Rpm']),
  recumbent: cardio('Recumbent bike', 'RecumbentBike'),
  elliptical: cardio('Elliptical', 'Elliptical'),
  rower: cardio('Rower', 'Rower', ['Pace', 'Spm']),
  stairs: cardio('Stair climber', 'StairClimber'),
  arms: cardio('Arm ergometer', 'ArmErgometer'),
  ski: cardio('Ski trainer', 'SkiTrainer', ['Power', 'Spm']),
  studio: equipment('Classes and sport', 'Class', {
    name: 'Class',
    category: 'classandsport',
    kind: 'activity',
  }),
  outdoors: equipment('Classes and sport', 'Sport', {
    name: 'Sport',
    category: 'classandsport',
    kind: 'activity',
  }),
  circuitRoom: equipment('Circuit rooms', 'Tarvix', {
    name: 'Tarvix',
    category: 'physicalactivitygroups',
    kind: 'roomCircuit',
  }),
} satisfies Record<string, Equipment>;

/**
 * Follows the table by itself. The words in the exercise lists are plain text cast to this type,
 * so the compiler does not check them: a misspelt one finds no equipment, and reading its fields
 * throws while the exercises are being built.
 */
export type EquipmentKey = keyof typeof allEquipment;
