/*
 * Lays out the page of one plan: header with the heart, picture, description, ways to assign it,
 * and a list of details. It holds no state; the plan, the progress of an assignment and the
 * handlers come in as props. The type of the plan decides how it is assigned: a weekly one by a
 * single button for the whole, any other by a button on each programme's card.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { FavouriteButton } from '@/components/buttons/FavouriteButton';
import { ListItem } from '@/components/lists/ListItem';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Header } from '@/components/page/Header';
import { Picture } from '@/components/pictures/Picture';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { libraryTrainingPlanTypes } from '@/services/domain/training';
import type { LibraryTrainingPlan } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';

import { PlanProgrammeCard } from './PlanProgrammeCard';
import type { Assignment } from './useAssignment';

/**
 * The state and the handlers of assigning come from Assignment, so a container can spread what
 * useAssignment returns straight into the page.
 */
export interface TrainingProgramAssignProps extends Assignment {
  plan: LibraryTrainingPlan;
  refreshing: boolean;
  onRefresh: () => void;
  onToggleFavourite: () => void;
}

/**
 * A missing list becomes an empty text, for which the details below leave out the row. Two items
 * named A and B give "A, B".
 */
const namesOf = (items: { name: string }[] = []) => items.map(({ name }) => name).join(', ');

/** A plan as it is shown to the member: what it is for, and its levels or phases. */
export function TrainingProgramAssign({
  plan,
  refreshing,
  onRefresh,
  onToggleFavourite,
  assigned,
  assignPlan,
  assignProgramme,
}: TrainingProgramAssignProps) {
  // The value of assigned serves twice below. Compared with a programme's id it marks the one card
  // that is submitting; as a plain truth value it blocks the buttons of all cards. With three
  // levels and the second being assigned, the second shows progress and none of the three can be
  // pressed.
  const { displayName, specificGoal, maxDuration, author, isFavorite } = plan;
  // A description of nothing but spaces becomes empty here and is not shown, so it leaves no gap
  // between the texts.
  const description = plan.description?.trim();
  // For a weekly plan the programmes are phases: their cards get no handler and so no button, and
  // the one above them calls assignPlan. That button shows progress for whatever value assigned
  // has, as there is no choice of programme to tell apart.
  const isWeekly = plan.planType === libraryTrainingPlanTypes.weekly;

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper]}>
      <Header
        showBackButton
        title={displayName}
        actions={[
          {
            id: 'favourite',
            Component: <FavouriteButton isFavorite={isFavorite} onPress={onToggleFavourite} />,
          },
        ]}
      />
      <ScrollView
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
        contentContainerStyle={styles.content}
      >
        <Picture source={plan.pictureUrl} style={styles.picture} />
        <View style={styles.texts}>
          {specificGoal && (
            <Typography variant="subtitles" color="textSecondary" uppercase>
              {specificGoal.name}
            </Typography>
          )}
          <Typography variant="titleblackm" numberOfLines={2}>
            {displayName}
          </Typography>
          <Typography variant="titlesemibolds">{maxDuration}</Typography>
          <View style={styles.author}>
            <Typography variant="subtitles" color="textSecondary" uppercase>
              {t(texts.createdBy)}
            </Typography>
            <Typography>{author}</Typography>
          </View>
          {!!description && <Typography style={severalLines}>{description}</Typography>}
        </View>
        <View style={styles.programmes}>
          {isWeekly && (
            <Button text={t(texts.assign)} variant="contained" submitting={!!assigned} onPress={assignPlan} />
          )}
          {plan.trainingPrograms.map((programme) => (
            <PlanProgrammeCard
              key={programme.id}
              programme={programme}
              isPhase={isWeekly}
              isAssigned={assigned === programme.id}
              isBlocked={!!assigned}
              onAssign={isWeekly ? undefined : () => assignProgramme(programme)}
            />
          ))}
        </View>
        <View style={styles.details}>
          {[
            { label: texts.workoutLocation, value: namesOf(plan.trainingPlanWorkoutLocations) },
            { label: texts.whoCanUseIt, value: plan.whoCanUseIt?.name },
            { label: texts.format, value: plan.trainingPlanFormat?.name },
            { label: texts.aspirations, value: namesOf(plan.aspirations) },
            { label: texts.gender, value: plan.targetGender?.name },
          ].map(
            ({ label, value }) =>
              !!value && <ListItem key={label} text={t(label)} rightComponent={value} showArrow={false} />,
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The content's bottom padding adds the height of the bottom area to the usual 16, so the last
 * detail can be scrolled clear of it.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
  picture: { height: 212, backgroundColor: Theme.gray[3] },
  texts: { gap: 12, padding: 16 },
  author: { gap: 4 },
  programmes: { gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
  details: { backgroundColor: Theme.background.default },
});
