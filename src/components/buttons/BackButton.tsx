import ArrowLeft from 'lucide-react-native/icons/arrow-left';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ButtonBase } from './ButtonBase';
import { Colors } from '../theme/older/Colors';
import { CommonStyles } from '../theme/older/CommonStyles';
import { useGoBack } from '../touch/useGoBack';

export interface BackButtonProps {
  /** For a light background; without it the arrow is white, to lie over a picture. */
  dark?: boolean;
  disabled?: boolean;
  /** Runs before the screen goes back; it can't stop that. */
  onGoBack?: () => void;
}

export function BackButton({ dark = false, disabled, onGoBack }: BackButtonProps) {
  const goBack = useGoBack();

  return (
    <ButtonBase
      accessibilityLabel={t(texts.back)}
      disabled={disabled}
      onPress={() => {
        onGoBack?.();
        goBack();
      }}
      style={CommonStyles.headerSmallIconButton}
    >
      <ArrowLeft size={24} color={dark ? Colors.primary : Colors.white} />
    </ButtonBase>
  );
}
