import Heart from 'lucide-react-native/icons/heart';
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { ButtonBase } from '@/components/buttons/ButtonBase';
import { IconButton } from '@/components/buttons/IconButton';
import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { t } from '@/services/I18nService';

export const CARD_HEIGHT = 112;

interface ExerciseLibraryItemProps {
  item: TrainingLibraryItem;
  onSelected: (item: TrainingLibraryItem) => void;
  onToggleFavourite: (item: TrainingLibraryItem) => void;
}

/** An exercise of the library, on its equipment. */
export function ExerciseLibraryItem({ item, onSelected, onToggleFavourite }: ExerciseLibraryItemProps) {
  const { title, subtitle, pictureUrl, isFavorite = false } = item;
  return (
    <View style={styles.row}>
      <ButtonBase style={styles.card} onPress={() => onSelected(item)}>
        <ImageWithOverlay source={pictureUrl} overlayColor={tint} style={styles.picture} />
        <View style={styles.texts}>
          {!!subtitle && (
            <Typography variant="subtitles" numberOfLines={1} style={styles.equipment}>
              {subtitle}
            </Typography>
          )}
          <Typography variant="titleblackxs" numberOfLines={3}>
            {title}
          </Typography>
        </View>
      </ButtonBase>
      <IconButton
        round
        size="3xs"
        color="secondary"
        Icon={isFavorite ? FullHeart : Heart}
        accessibilityLabel={t(texts.favourite)}
        aria-pressed={isFavorite}
        style={styles.favourite}
        onPress={() => onToggleFavourite(item)}
      />
    </View>
  );
}

const FullHeart: IconDrawing = (props) => <Heart {...props} fill={Theme.text.primary} />;

const tint = color(Theme.text.primary, 0.1);

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingBottom: 8 },
  card: {
    height: CARD_HEIGHT,
    flexDirection: 'row',
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.default,
  },
  picture: {
    width: CARD_HEIGHT,
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
  },
  texts: { flex: 1, justifyContent: 'center', gap: 8, paddingLeft: 16, paddingRight: 48 },
  equipment: { color: color(Theme.text.primary, 0.6) },
  favourite: { position: 'absolute', top: 8, right: 24 },
});
