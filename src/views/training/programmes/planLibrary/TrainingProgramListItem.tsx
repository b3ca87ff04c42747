/*
 * Shows one found plan as a card with its goal, name and duration. A press hands the whole plan to
 * the owner, while the heart goes straight to the shared favouritePlans, so the list needs no
 * handler for it.
 */
import { LibraryCard } from '@/components/lists/LibraryCard';
import { Typography } from '@/components/theme/Typography';
import type { FoundTrainingPlan } from '@/services/domain/trainingPrograms';

import { favouritePlans } from './plans';

interface TrainingProgramListItemProps {
  plan: FoundTrainingPlan;
  onSelected: (plan: FoundTrainingPlan) => void;
}

/** A plan of the library, made to be shown to the member. */
export function TrainingProgramListItem({ plan, onSelected }: TrainingProgramListItemProps) {
  // A plan may come without a specific goal; the line above its name then has no text.
  const { displayName, specificGoal, maxDuration, pictureUrl, isFavorite } = plan;
  return (
    <LibraryCard
      name={displayName}
      pictureUrl={pictureUrl}
      isFavorite={isFavorite}
      onPress={() => onSelected(plan)}
      onToggleFavourite={() => favouritePlans.toggle(plan)}
    >
      <Typography variant="subtitles" color="textSecondary" uppercase numberOfLines={1}>
        {specificGoal?.name}
      </Typography>
      <Typography variant="titleblacks" numberOfLines={2}>
        {displayName}
      </Typography>
      <Typography variant="subtitlem" numberOfLines={1}>
        {maxDuration}
      </Typography>
    </LibraryCard>
  );
}
