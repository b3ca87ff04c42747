import Bandage from 'lucide-react-native/icons/bandage';
import Leaf from 'lucide-react-native/icons/leaf';
import Trophy from 'lucide-react-native/icons/trophy';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import {
  FourTimesPerWeek,
  FullHour,
  HalfHour,
  MoreThanAnHour,
  OncePerWeek,
  ThreeQuarters,
  ThreeTimesPerWeek,
  TwicePerWeek,
} from '@/assets/icons/trainingFilters';

/** The pictures of the tiles, by the id of the option. */
export const filterPictures: Record<string, IconDrawing | undefined> = {
  FitnessWellness: Leaf,
  Rehab: Bandage,
  Sports: Trophy,
  LessThan30minutes: HalfHour,
  Between30and45minutes: ThreeQuarters,
  Between45and60minutes: FullHour,
  MoreThan60minutes: MoreThanAnHour,
  OnePerWeek: OncePerWeek,
  TwoPerWeek: TwicePerWeek,
  ThreePerWeek: ThreeTimesPerWeek,
  FourPerWeek: FourTimesPerWeek,
};
