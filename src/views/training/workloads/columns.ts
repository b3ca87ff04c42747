import type { ViewStyle } from 'react-native';

import { lettersOfLongestWord } from '@/components/theme/longestWord';
import type { TypographyVariant } from '@/components/theme/Typography';
import type { PhysicalActivityConstraint } from '@/services/domain/workloads';
import { showAdditionalWeight } from '@/services/training/workloadColumns';

/** The column of the ticks, or of what else can be done with a row. */
export const ProgressDonePlaceholderWidth = 40;

/** The box for the small weight on top of a stack. */
export const AdditionalWeightWidth = 36;

export const GAP = 8;
const SCREEN_MARGINS = 32;

/** All fields are equally wide. Beside some loads stands a box for the small weight on top of the stack. */
export const getColumnStyle = (constraint: PhysicalActivityConstraint | undefined): ViewStyle => ({
  flexGrow: 1,
  flexShrink: 1,
  flexBasis: constraint && showAdditionalWeight(constraint) ? AdditionalWeightWidth + GAP / 2 : 0,
});

/** About how wide a field of a table is, whose columns have these constraints. */
export function getFieldWidth(
  screenWidth: number,
  constraints: (PhysicalActivityConstraint | undefined)[],
): number {
  const toggles = constraints.filter((constraint) => constraint && showAdditionalWeight(constraint)).length;
  const room =
    screenWidth - SCREEN_MARGINS - ProgressDonePlaceholderWidth - toggles * (AdditionalWeightWidth + GAP / 2);
  return room / constraints.length - GAP;
}

/** Figures that a duration such as "10:00" fits with. */
export const getFigures = (fieldWidth: number): TypographyVariant => (fieldWidth < 50 ? 'dataxxs' : 'dataxs');

/** Long words are set smaller, and reach into the gaps. */
export const getNameSize = (name: string, fieldWidth: number): number =>
  Math.min(12, Math.max(8, (fieldWidth + GAP) / (0.58 * lettersOfLongestWord(name))));
