import { type BiometricMeasurement, biometricTypes } from '@/services/domain/biometrics';
import type { LibraryTrainingPlan, LibraryTrainingProgram } from '@/services/domain/trainingPrograms';
import { PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { getExpertiseValue } from '@/services/training/expertise';
import { replaceProgramme } from '@/services/workouts/changeProgramme';
import { askForLastMeasurement } from '@/services/workouts/measurements';

/** A plan of the library, and what has to be known of the member who is to get it. */
export interface MemberPlan {
  plan: LibraryTrainingPlan;
  /** Gives the member another programme, in the place of the one that they have now if the user agrees. */
  replace: ReturnType<typeof replaceProgramme>;
}

export async function loadMemberPlan(
  planId: string,
  userId: string,
  hasProgramme: boolean,
): Promise<MemberPlan> {
  const [plan, programme] = await Promise.all([
    RepositoryService.getLibraryTrainingPlan(planId, true, true),
    RepositoryService.getUserTrainingProgramMapped(userId, false, false, false),
    askForLevel(userId),
  ]);
  const current = dataOf(programme)?.trainingProgram;
  return {
    plan: requireData(plan).trainingPlan,
    replace: replaceProgramme(userId, current?.id, hasProgramme || !!current),
  };
}

/** The member's training level, without which nothing is assigned. */
export async function askForLevel(userId: string): Promise<BiometricMeasurement> {
  const level = await askForLastMeasurement(userId, biometricTypes.trainingExpertise);
  if (!level) throw new PlatformError();
  return level;
}

type Expertise = LibraryTrainingProgram['expertise'];

/** Whether a programme is made for members of another level. A level that nobody knows differs from none. */
export const isForAnotherLevel = (expertise: Expertise, { value }: BiometricMeasurement): boolean =>
  [1, 2, 3].includes(Number(value)) && getExpertiseValue(expertise?.expertiseLevelType) !== Number(value);

/** The measurement as it would be at the level of a programme. */
export function atLevelOf(expertise: Expertise, level: BiometricMeasurement): BiometricMeasurement {
  const value = getExpertiseValue(expertise?.expertiseLevelType);
  const choice = level.descriptor?.finiteSetValues?.findLast((one) => Number(one.value) === value);
  return { ...level, value, displayValue: choice?.label ?? '' };
}
