/*
 * Describes the training records of the platform as types, which leave nothing behind at run time.
 * Fields shared with the domain are picked from its types, so that they change in one place, and
 * those that are named or nested differently are declared here. A PlatformActivity holds a
 * prescription and a performance, both made of PlatformProperty values, while PhysicalActivityExe
 * is a flatter form that is rewritten as a PlatformActivity before it is mapped.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityType } from '@/services/domain/training';
import type { GenericStepGroup } from '@/services/domain/trainingRequests';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  PhysicalActivityStep,
  PrescribedWorkloads,
  WeightStackConstraint,
} from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

/** Training as the platform sends it. Misspelt names are its own. */

export type PlatformProperty = Omit<PhysicalActivityProperty, 'id' | 'isExerciseProperty'> & { id?: string };

/**
 * The id and the done flag belong to the app: the mappers make the first from the index and set
 * the second when a performance is compared.
 */
export type PlatformStep = Omit<PhysicalActivityStep, 'id' | 'properties' | 'done'> & {
  properties?: PlatformProperty[];
};

interface PlatformFiniteSet {
  /**
   * Nothing compares these types with the data that arrives, so a corrected spelling would compile
   * and then read undefined.
   */
  displayFinitSetValues?: { displayValue: string; valueId: string | number }[];
}

export interface PlatformConstraint extends Pick<
  PhysicalActivityConstraint,
  'isReadOnly' | 'measurementUnitFormat' | 'physicalProperty' | 'additionalWeight' | 'discreteRange'
> {
  constraintType: PhysicalActivityConstraint['type'];
  weightStackConstraint?: WeightStackConstraint;
  finiteSetConstraints?: PlatformFiniteSet;
}

export interface PlatformPrescription extends Partial<
  Pick<
    PrescribedWorkloads,
    | 'availableStrategies'
    | 'availableTargets'
    | 'executionMode'
    | 'executionModeProperty'
    | 'strategy'
    | 'target'
  >
> {
  constraints?: PlatformConstraint[];
  properties?: PlatformProperty[];
  steps?: PlatformStep[];
  stepGroups?: GenericStepGroup[];
  stepPropertyName?: string;
}

export interface PlatformPerformance {
  data?: {
    /**
     * Values of the whole exercise lie one level below the names of strategy and mode. A
     * performance without the outer object is mapped to undefined.
     */
    data?: PlatformProperty[];
    /**
     * The values of a performed step are under data, whereas a prescribed step has them under
     * properties.
     */
    steps?: { data?: PlatformProperty[] }[];
    strategyName?: string;
    executionModeName?: string;
  };
  extData?: Record<string, string>;
  doneOn?: string;
  notes?: string;
}

export interface PlatformActivity
  extends
    Pick<PhysicalActivity, 'equipmentName' | 'equipmentType' | 'pictureUrl' | 'videoUrl' | 'isCardio'>,
    Pick<PhysicalActivity, 'status' | 'position' | 'equalRoundsWorkloads' | 'extData' | 'isAvailable'> {
  physicalActivityId: string;
  physicalActivityShortName?: string;
  physicalActivityName?: string;
  physicalActivityType?: PhysicalActivityType;
  notes?: string;
  maxStep?: number;
  minStep?: number;
  /**
   * Unknown, as its content is only passed through: the round-trip test expects a list from one
   * exercise and a text from another to go back as they came.
   */
  analitics?: unknown;
  targetType?: string;
  strategy?: string;
  executionMode?: string;
  displayPrescibedPhysicalActivity?: PlatformPrescription;
  performedPhysicalActivity?: PlatformPerformance;
}

/** One kind of exercise prepared for a member, on its way into a session. */
export interface PhysicalActivityExe
  extends
    Pick<PlatformActivity, 'physicalActivityId' | 'physicalActivityType' | 'notes' | 'extData'>,
    Pick<PlatformActivity, 'equipmentName' | 'equipmentType' | 'pictureUrl' | 'videoUrl' | 'isCardio'>,
    Pick<PlatformActivity, 'maxStep' | 'minStep'>,
    Omit<PlatformPrescription, 'constraints' | 'target' | 'availableTargets'> {
  name?: string;
  targetProperty?: string;
  /**
   * Finite set and weight stack have shorter names here, and the unit format is absent; it is
   * looked up among the values when the constraint is rewritten.
   */
  constraints?: (Omit<
    PlatformConstraint,
    'measurementUnitFormat' | 'weightStackConstraint' | 'finiteSetConstraints'
  > & {
    finiteSet?: PlatformFiniteSet;
    weightStack?: WeightStackConstraint;
  })[];
  /**
   * Appended to the properties of the exercise when it is rewritten.
   */
  executionProperties?: PlatformProperty[];
  /**
   * Only kinds; names and units of the targets are filled in later.
   */
  targets?: PhysicalProperty[];
}
