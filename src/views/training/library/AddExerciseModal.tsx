/*
 * Shows the exercise library as a modal and hands the exercise tapped to the next screen, together
 * with its position in the workout. Where it goes depends on the route: to the form for a done
 * exercise when a workout is in progress and its user is known, otherwise to the editor of the
 * workout's items.
 */
import { useRef } from 'react';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ModalRoutes, ScreenProps } from '@/services/navigation/routes';

import { ExerciseLibrary } from './ExerciseLibrary';

/** Finds an exercise for the workout that lies below. */
export function AddExerciseModal({ route }: ScreenProps<ModalRoutes, 'addExerciseModal'>) {
  const { userId, idCr, position = 1, addToInProgressWorkout, workloadType, expertiseLevel } = route.params;
  /** The first tap takes an exercise and leaves; a second one would leave the next screen. */
  const isTaken = useRef(false);

  const take = ({ id }: TrainingLibraryItem) => {
    if (isTaken.current) return;
    // A ref changes at once, while state would still be false for a second tap before the next
    // render.
    isTaken.current = true;
    const physicalActivityToAdd = { id, position };
    if (!addToInProgressWorkout || !userId) {
      NavigationService.goToEditWorkoutItemsAddExercise({ physicalActivityToAdd });
      return;
    }
    // This modal is closed by its key first, so the form opens on the screen below it.
    NavigationService.goBack(route.key);
    NavigationService.goToAddDoneExerciseModal({
      physicalActivityToAdd,
      userId,
      idCr,
      workloadType,
      expertiseLevel,
    });
  };

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper]}>
      <Header modal showBackButton title={t(texts.addExercise)} />
      <ExerciseLibrary onSelected={take} />
    </View>
  );
}
