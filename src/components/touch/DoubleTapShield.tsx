import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';

const SECOND_TAP_MS = 300;

/** Lies over what has just come up or come free, so that the second tap of a hurried finger does nothing there. */
export function DoubleTapShield({ milliseconds = SECOND_TAP_MS }: { milliseconds?: number }) {
  const [isUp, setIsUp] = useState(true);

  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds]);

  // Phones make no view of what is empty and invisible, unless it is told to stay
  return isUp && <View testID="shield" collapsable={false} style={LayoutStyles.absoluteFull} />;
}

const RaiseShieldContext = createContext<() => void>(() => undefined);

/** To be called when something goes from under the finger and another thing takes its place. */
export const useRaiseShield = () => use(RaiseShieldContext);

/** Where the shield is raised over. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  const [raised, setRaised] = useState(0);
  const [raise] = useState(() => () => setRaised((count) => count + 1));

  return (
    <RaiseShieldContext value={raise}>
      {children}
      {raised > 0 && <DoubleTapShield key={raised} />}
    </RaiseShieldContext>
  );
}
