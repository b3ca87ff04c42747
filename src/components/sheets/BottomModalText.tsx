import type { StyleProp, ViewStyle } from 'react-native';

import { BottomModal } from './BottomModal';
import { Spacing } from '../theme/Spacing';
import { severalLines, Typography } from '../theme/Typography';

export interface BottomModalTextProps {
  open: boolean;
  title?: string;
  value?: string;
  /** As high as the text instead of half the screen. */
  autoSize?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  onClose?: () => void;
}

/** A sheet with a text to read. */
export function BottomModalText({ value, autoSize = false, ...modalProps }: BottomModalTextProps) {
  return (
    <BottomModal {...modalProps} snapPoints={autoSize ? undefined : ['50%']}>
      {!modalProps.title && <Spacing size={2} />}
      {!!value && <Typography style={[severalLines, { marginTop: 8, marginBottom: 0 }]}>{value}</Typography>}
      <Spacing size={2} />
    </BottomModal>
  );
}
