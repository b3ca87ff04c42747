/*
 * Draws a picture with the caller's texts beside it as one large button, and lays a second button
 * for the favourite over its top right corner. The two are siblings in the row, not one inside the
 * other, so each has its own handler. Nothing is remembered here: the caller passes `isFavorite`
 * in again after a toggle.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '../buttons/ButtonBase';
import { FavouriteButton } from '../buttons/FavouriteButton';
import { ImageWithOverlay } from '../pictures/ImageWithOverlay';
import { color } from '../theme/color';
import { Theme } from '../theme/Theme';

/**
 * Also the greatest width of the picture, and the height of the placeholders in `LibraryList`, so
 * a change here moves all three together.
 */
export const CARD_HEIGHT = 112;

interface LibraryCardProps {
  name?: string;
  pictureUrl?: string;
  isFavorite?: boolean;
  onPress: () => void;
  onToggleFavourite: () => void;
  /** The texts beside the picture. */
  children: ReactNode;
}

/** Something to choose from a library, with its picture. */
export const LibraryCard = ({
  name,
  pictureUrl,
  isFavorite,
  onPress,
  onToggleFavourite,
  children,
}: LibraryCardProps) => (
  <View style={styles.row}>
    <ButtonBase style={styles.card} onPress={onPress}>
      <ImageWithOverlay source={pictureUrl} overlayColor={tint} style={styles.picture} />
      <View style={styles.texts}>{children}</View>
    </ButtonBase>
    <FavouriteButton
      size="3xs"
      name={name}
      isFavorite={isFavorite}
      style={styles.favourite}
      onPress={onToggleFavourite}
    />
  </View>
);

const tint = color(Theme.text.primary, 0.1);

/**
 * The favourite button is placed against the row, not the card: its 24 from the right are the
 * row's padding of 16 and 8 within the card. The texts' right padding of 48 keeps them from
 * running under it.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingBottom: 8 },
  card: {
    height: CARD_HEIGHT,
    flexDirection: 'row',
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.default,
  },
  picture: {
    // A square, but on the smallest phones: there the texts need the room
    width: '32%',
    maxWidth: CARD_HEIGHT,
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
  },
  texts: { flex: 1, justifyContent: 'center', gap: 8, paddingLeft: 16, paddingRight: 48 },
  favourite: { position: 'absolute', top: 8, right: 24 },
});
