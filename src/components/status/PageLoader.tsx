import { View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';
import { CircularLoader } from './CircularLoader';

/** In the middle of a page that has nothing else to show yet. */
export const PageLoader = () => (
  <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter]}>
    <CircularLoader />
  </View>
);
