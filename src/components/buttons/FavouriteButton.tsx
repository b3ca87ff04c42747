import Heart from 'lucide-react-native/icons/heart';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { Theme } from '../theme/Theme';
import { marked } from '../touch/marked';
import { IconButton, type IconButtonProps } from './IconButton';

interface FavouriteButtonProps extends Pick<IconButtonProps, 'size' | 'style' | 'onPress'> {
  isFavorite?: boolean;
  /** What is marked, where a screen has many hearts. */
  name?: string;
}

const FullHeart: IconDrawing = (props) => <Heart {...props} fill={Theme.text.primary} />;

/** A heart, full for what the staff member has marked. */
export const FavouriteButton = ({ isFavorite = false, name, ...buttonProps }: FavouriteButtonProps) => (
  <IconButton
    {...buttonProps}
    aria-label={name && `${name}: ${t(texts.favourite)}`}
    round
    color="secondary"
    Icon={isFavorite ? FullHeart : Heart}
    accessibilityLabel={t(texts.favourite)}
    {...marked(isFavorite)}
  />
);
