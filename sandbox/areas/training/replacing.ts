/*
 * Answers with an exercise and a load for it, for when one exercise takes the place of another or
 * the same one gets a new target, strategy or mode. replacingExercise finds the exercise and hands
 * over to loadFor, which has a fresh load prescribed from the wishes in the body and the workloads
 * sent along. Where the exercise and strategy stay the same, keepValues then puts the earlier
 * values back in. The load only goes into the answer and is not stored here.
 */
import type { Call } from '../../http/Call';
import { refuse } from '../../http/Refusal';
import type { Area } from '../../http/Router';
import { executionModesOf } from '../../world/training/constraints';
import { findExercise, type Exercise } from '../../world/training/exercises';
import { findValue } from '../../world/training/loads';
import type { Load, Value } from '../../world/training/records';
import { prescribe, strategiesOf, targetsOf } from '../../world/training/workloads';
import { findMember } from '../contacts';
import {
  constraintRecords,
  executionModeProperty,
  exerciseRecord,
  propertiesOf,
  stepLimits,
  stepPropertyName,
} from './records';
import { readLoad } from './readTraining';

/** The new load, with the values of the one before wherever both have the same quantity. */
function keepValues(load: Load, before: Load): Load {
  // Values are matched by name, not by place. With three steps before and four now, the fourth has
  // no old list, so the empty default applies and it keeps its new values.
  const kept = (values: Value[], old: Value[] = []) => values.map((one) => findValue(old, one.name) ?? one);
  return {
    ...load,
    data: kept(load.data, before.data),
    steps: load.steps.map((step, index) => ({
      ...step,
      stepData: kept(step.stepData, before.steps[index]?.stepData),
    })),
  };
}

/** The exercise as it would be prescribed to this member: a new one, another one, or the same in another way. */
function loadFor({ body }: Call, exercise: Exercise): Load {
  const before = body.has('workloads') ? readLoad(body.record('workloads')) : undefined;
  const targets = targetsOf(exercise);
  const strategies = strategiesOf(exercise).map(({ strategy }) => strategy);
  const isInGroup = body.flag('addInGroup');
  const modes = executionModesOf(exercise).map(([id]) => id);
  // A wish wins, but has to be among what the exercise offers. Without one, the current choice
  // stays if this exercise offers it too; otherwise undefined goes to prescribe.
  const chosen = (asked: string, offered: string[], current: string | undefined): string | undefined => {
    const wish = body.optionalText(asked);
    if (wish && !offered.includes(wish))
      throw refuse.invalid(`The exercise can't be done so: "${wish}".`, asked);
    return wish ?? offered.find((one) => one === current);
  };
  // The steps use || and not ??, so that 0 earlier steps count like none: a grouped exercise then
  // gets 1, a lone one undefined.
  const load = prescribe(exercise, {
    expertise: body.optionalNumber('expertiseLevel'),
    target: chosen('newTarget', targets, before?.target),
    strategy: chosen('newStrategy', strategies, before?.strategy),
    executionMode: chosen('newExecutionMode', modes, before?.executionMode),
    steps: before?.steps.length || (isInGroup ? 1 : undefined),
    isInGroup,
  });
  // Values belong to one exercise, so they are kept only if the id in the body is that of the
  // exercise in the path. Target, strategy, mode and number of steps may still carry over to
  // another one.
  const isSameExercise = body.optionalText('physicalActivityId') === exercise.id;
  // Another strategy means other weights from set to set.
  const isOtherStrategy = body.has('newStrategy') && load.strategy !== before?.strategy;
  // Naming the strategy already in use is no change, so the values survive it, as they do a new
  // target or mode.
  return before && isSameExercise && !isOtherStrategy ? keepValues(load, before) : load;
}

function replacingExercise(call: Call) {
  const { params, body } = call;
  const exercise = findExercise(params.exerciseId);
  if (!exercise) throw refuse.notFound('Exercise');
  if (body.has('basedOnThisUser')) findMember(call, { userId: body.text('basedOnThisUser') });
  const load = loadFor(call, exercise);
  // Steps carry only their properties here, without the other fields that prescriptionRecord
  // passes on.
  return {
    ...exerciseRecord(exercise),
    name: exercise.name,
    notes: '',
    extData: body.plain('extData') ?? {},
    ...stepLimits(exercise, body.flag('addInGroup')),
    strategy: load.strategy,
    availableStrategies: strategiesOf(exercise),
    targetProperty: load.target,
    targets: targetsOf(exercise),
    executionMode: load.executionMode,
    executionModeProperty: executionModeProperty(exercise),
    stepPropertyName: stepPropertyName(exercise),
    constraints: constraintRecords(exercise, load),
    properties: propertiesOf(load, load.data),
    executionProperties: [],
    steps: load.steps.map(({ stepData }) => ({ properties: propertiesOf(load, stepData) })),
    stepGroups: load.stepGroups,
  };
}

export const replacingArea: Area = {
  'POST workout/{fu}/Training/PhysicalActivity/{exerciseId}/GetReplacingPhysicalActivity': replacingExercise,
};
