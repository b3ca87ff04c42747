import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { LayoutStyles } from './theme/LayoutStyles';

const SECOND_TAP_MS = 300;

/** Lies over what has just come up or come free, so that the second tap of a hurried finger does nothing there. */
export function DoubleTapShield() {
  const [isUp, setIsUp] = useState(true);

  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), SECOND_TAP_MS);
    return () => clearTimeout(timer);
  }, []);

  return isUp && <View style={LayoutStyles.absoluteFull} />;
}
