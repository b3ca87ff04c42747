/*
 * Lists a member's latest workouts on the gym floor and opens the summary of the one that is
 * pressed. The workouts come from a record that is kept per member and read again on training news
 * or when the user pulls the list down. While there are no rows, the place of the list shows
 * placeholders, an error with a retry, or a note that there are none.
 */
import { StyleSheet, View } from 'react-native';

import { EmptyList } from '@/components/lists/EmptyList';
import { LongList } from '@/components/lists/LongList';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Header } from '@/components/page/Header';
import { ComponentError } from '@/components/status/ComponentError';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { ActivityHistoryArea } from '@/services/domain/training';
import type { ActivityHistoryItem } from '@/services/domain/trainingHistory';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useTrainingNews } from '@/services/workouts/useTrainingNews';

import { ActivityHistoryListItem, ROW_HEIGHT } from './ActivityHistoryListItem';

/**
 * The list does not load further pages, so older workouts than these do not appear.
 */
const MOST_WORKOUTS = 50;

async function loadWorkouts(userId: string): Promise<ActivityHistoryItem[]> {
  const answer = await RepositoryService.getContactActivityHistoryMapped({
    userId,
    activityType: ActivityHistoryArea.GymFloor,
    limit: MOST_WORKOUTS,
  });
  return requireData(answer).items;
}

/** The last workouts that a member has done on the gym floor. */
export function ContactTrainingProgramResults({
  route,
}: ScreenProps<MainRoutes, 'contactTrainingProgramResults'>) {
  const { userId } = route.params;
  // The key contains the user, so that members do not see each other's workouts.
  const record = useRecord(`workouts of ${userId}`, () => loadWorkouts(userId), PAGE_AGE_MS);
  const { data, failure, isLoading, reload } = record;
  useTrainingNews(userId, record.readAgain);

  const openSummary = ({ date, idCr }: ActivityHistoryItem) => {
    // Without this id the summary cannot be addressed, so a press on such a row does nothing. Only
    // `undefined` is caught: an id of 0 would still open.
    if (idCr === undefined) return;
    // The summary is looked up by day as well as by id, and the day has to be in the format of the
    // API.
    const partitionDate = I18nService.formatDate(date, dateFormats.apiPartitionDate);
    NavigationService.goToPerformedWorkoutSessionSummaryModal({ userId, partitionDate, idCr });
  };

  // The order of the checks matters. Loaded data comes first, so an empty list stays "none" even
  // if a later reload fails; a failure comes next, and what remains is the first load.
  const renderEmpty = () => {
    if (data) return <EmptyList text={t(texts.noWorkoutsCompleted)} />;
    if (failure !== undefined)
      return <ComponentError text={failure} onRetry={() => void reload()} retrying={isLoading} />;
    // Placeholders are as tall as rows and 12 apart like them, so little moves when the workouts
    // arrive.
    return (
      <View style={styles.skeletons}>
        {Array.from({ length: 6 }, (_, index) => (
          <Skeleton key={index} height={ROW_HEIGHT} />
        ))}
      </View>
    );
  };

  // The refresh spinner turns only once there is data; during the first load the placeholders
  // already say that something is coming.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header showBackButton title={t(texts.workoutsCompleted)} />
      <LongList
        prompt
        data={data ?? []}
        keyExtractor={({ id }) => id}
        refreshControl={<RefreshControl refreshing={!!data && isLoading} onRefresh={() => void reload()} />}
        contentContainerStyle={styles.content}
        ListEmptyComponent={renderEmpty()}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ActivityHistoryListItem item={item} onSelected={openSummary} />
          </View>
        )}
      />
    </View>
  );
}

/**
 * Each row brings 12 of space below it, so the extra 4 leave 16 under the last one, plus the
 * bottom area.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingBottom: 4 + LayoutMetrics.bottomAreaHeight },
  row: { paddingHorizontal: 16, paddingBottom: 12 },
  skeletons: { gap: 12, paddingHorizontal: 16 },
});
