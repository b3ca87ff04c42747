/*
 * Hands the banner's visibility from the context of the workouts in progress to the bottom tabs.
 */
import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';

import { NavigationTabsBottom } from './NavigationTabsBottom';

export function HomeScreen() {
  const { inProgressWorkoutsBannerVisible } = useInProgressWorkouts();
  return <NavigationTabsBottom inProgressWorkoutsBannerVisible={inProgressWorkoutsBannerVisible} />;
}
