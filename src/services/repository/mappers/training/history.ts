/*
 * Maps what a contact has done before: the past performances of one exercise, and a dated list of
 * activities. Performances arrive in a newer form, so mapNewPerformedPhysicalActivity first
 * recasts them into the one sessions use, and the mappers for sessions can then read them.
 * mapPerformedExercise joins each with its prescription and compares the two. The list of
 * activities takes a separate path, in which the main work is putting a date together from its
 * parts.
 */
import type {
  ActivityHistoryItem,
  PhysicalActivityHistory,
  PhysicalActivityHistoryItem,
} from '@/services/domain/trainingHistory';
import { dateFormats, I18nService } from '@/services/I18nService';
import { isPerformedPhysicalActivityDoneDifferently } from '@/services/training/performedResults';

import { mapPerformedPhysicalActivity } from './performance';
import { mapPrescribedPhysicalActivity } from './prescription';
import type {
  PlatformActivity,
  PlatformPerformance,
  PlatformPrescription,
  PlatformProperty,
} from './records';

/** A performance as newer services send it. */
interface NewPlatformPerformance extends Pick<PlatformPerformance, 'extData' | 'notes'> {
  /**
   * The values of the whole exercise. They move one level down, to data.data, when the performance
   * is recast.
   */
  properties?: PlatformProperty[];
  /**
   * Each step's properties are renamed to data on the way.
   */
  steps?: { properties?: PlatformProperty[] }[];
  /**
   * Not carried over by the recasting; mapPerformedExercise passes it on beside the performance.
   */
  strategy?: string;
  strategyName?: string;
  executionModeName?: string;
  performedOn?: string;
}

/**
 * Either half may be missing: an exercise can have a performance without a prescription, or the
 * reverse.
 */
interface PerformedExercise {
  prescribedPhysicalActivity?: PlatformPrescription;
  performedPhysicalActivity?: NewPlatformPerformance;
  doneAs?: string;
}

/**
 * Equipment, type and the cardio flag are given once for the whole history and apply to all its
 * performances.
 */
interface PlatformHistory extends Pick<
  PlatformActivity,
  'physicalActivityId' | 'equipmentName' | 'pictureUrl' | 'videoUrl' | 'isCardio' | 'physicalActivityType'
> {
  physicalActivityName: string;
  performedExercises?: PerformedExercise[];
}

interface PlatformHistoryItem extends Pick<ActivityHistoryItem, 'id' | 'idCr' | 'name'> {
  /**
   * Text or number, so it is turned into text before it is parsed.
   */
  partitionDate?: string | number;
  hour?: number;
  minute?: number;
}

/** The same performance in the form that sessions have. */
export const mapNewPerformedPhysicalActivity = (
  performance: NewPlatformPerformance,
): PlatformPerformance => ({
  extData: performance.extData,
  notes: performance.notes,
  doneOn: performance.performedOn,
  data: {
    data: performance.properties,
    steps: performance.steps?.map(({ properties }) => ({ data: properties })),
    strategyName: performance.strategyName,
    executionModeName: performance.executionModeName,
  },
});

function mapPerformedExercise(
  { prescribedPhysicalActivity, performedPhysicalActivity: performance, doneAs }: PerformedExercise,
  { physicalActivityType, isCardio }: PlatformHistory,
): PhysicalActivityHistoryItem {
  // Comes first, because the performance takes its target, strategy and execution mode from it.
  // For the strategy alone, the performance's own one fills in when the prescription names none.
  const prescribed = mapPrescribedPhysicalActivity(prescribedPhysicalActivity, physicalActivityType);
  const performed = mapPerformedPhysicalActivity(
    performance && mapNewPerformedPhysicalActivity(performance),
    {
      prescribed,
      isCardio,
      target: prescribed?.target,
      strategy: prescribed?.strategy || performance?.strategy,
      executionMode: prescribed?.executionMode,
    },
  );
  // Whether the exercise was added comes from doneAs, not from a missing prescription.
  return {
    prescribed,
    performed,
    doneDifferently: isPerformedPhysicalActivityDoneDifferently(performed, prescribed, undefined, isCardio),
    added: doneAs === 'Added',
  };
}

export const mapGetPhysicalActivityHistoryResponse = (history: PlatformHistory): PhysicalActivityHistory => ({
  id: history.physicalActivityId,
  name: history.physicalActivityName,
  equipmentName: history.equipmentName,
  pictureUrl: history.pictureUrl,
  videoUrl: history.videoUrl,
  isCardio: history.isCardio,
  items: (history.performedExercises ?? []).map((exercise) => mapPerformedExercise(exercise, history)),
});

/**
 * Without a partitionDate the item gets today's date. A missing hour counts as 0, while a missing
 * minute is passed on as undefined.
 */
export const mapActivityHistoryItem = (item: PlatformHistoryItem): ActivityHistoryItem => ({
  id: item.id,
  idCr: item.idCr,
  name: item.name,
  date: I18nService.getDateTime(
    item.partitionDate
      ? I18nService.parseDate(item.partitionDate.toString(), dateFormats.apiPartitionDate)
      : new Date(),
    item.hour ?? 0,
    item.minute,
  ),
});

export const mapGetContactActivityHistoryResponse = (answer: {
  items?: PlatformHistoryItem[];
}): { items: ActivityHistoryItem[] } => ({ items: (answer.items ?? []).map(mapActivityHistoryItem) });
