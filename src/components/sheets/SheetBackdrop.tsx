import { BottomSheetBackdrop, type BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { Pressable } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { LayoutStyles } from '../theme/LayoutStyles';
import { silent } from './useSheetControl';

interface SheetBackdropProps extends BottomSheetBackdropProps {
  /** The sheet has a button named "Close" already. */
  hasCloseButton: boolean;
  onPress: () => void;
}

/** Dims what lies behind a sheet; a tap on it closes the sheet. */
export const SheetBackdrop = ({ hasCloseButton, onPress, ...props }: SheetBackdropProps) => (
  <BottomSheetBackdrop {...props} {...silent} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior="none">
    <Pressable
      role="button"
      aria-label={t(texts.close)}
      aria-hidden={hasCloseButton}
      tabIndex={hasCloseButton ? -1 : 0}
      onPress={onPress}
      style={LayoutStyles.absoluteFull}
    />
  </BottomSheetBackdrop>
);
