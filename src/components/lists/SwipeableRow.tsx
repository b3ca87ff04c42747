import Trash from 'lucide-react-native/icons/trash-2';

import { useRaiseShield } from '../touch/DoubleTapShield';
import { Colors } from '../theme/older/Colors';
import { SwipeFrame, type SwipeFrameProps } from './SwipeFrame';

export interface SwipeableRowProps extends Omit<SwipeFrameProps, 'buttons' | 'buttonWidth'> {
  /** What the button is called: it names the row too. */
  removeLabel: string;
  /** Without it the row can't be swiped. */
  onRemove?: () => void;
}

/** A row that brings a button to remove it when it is swiped to the left. */
export function SwipeableRow({ removeLabel, onRemove, ...frame }: SwipeableRowProps) {
  const raiseShield = useRaiseShield();
  const remove = () => {
    // The next row moves up under the finger: a hurried second tap must not remove it, too
    raiseShield();
    onRemove?.();
  };

  return (
    <SwipeFrame
      {...frame}
      buttonWidth={52}
      buttons={
        onRemove
          ? [
              {
                accessibilityLabel: removeLabel,
                face: <Trash size={24} color={Colors.alert} />,
                onPress: remove,
              },
            ]
          : []
      }
    />
  );
}
