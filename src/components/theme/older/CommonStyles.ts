/*
 * Builds a single style sheet when the module loads, from fixed sizes, the colours of `Colors`,
 * the measured safe areas and the line inputs spread in from their own sheet. Texts get their look
 * in two ways: through `text`, which names no typeface, or by spreading a variant of
 * `TypographyVariants`, which does. In a spread the later key wins, so the order inside an entry
 * matters: `listItemPrimaryInfo` takes `roomForAccents` after the body variant, whose top margin
 * of -2 becomes -5 while 3 points of padding make up for it (16 * 0.15, rounded up).
 */
import { StyleSheet, type TextStyle } from 'react-native';

import { Colors } from './Colors';
import { lineInputStyles } from './lineInputStyles';
import { LayoutMetrics } from '../metrics';
import { Theme } from '../Theme';
import { FontWeights, roomForAccents, TypographyVariants } from '../Typography';

/**
 * Both are plain numbers measured once at load, so the sheet below keeps them as long as the app
 * runs. With a home indicator of 34 the bottom is 35; without one it stays 0. On Android both are
 * 0, and the styles that use them take no room.
 */
const { safeAreaTopHeight, safeAreaBottomHeight } = LayoutMetrics;

/**
 * The weight is given by name and looked up, so `text(15, 'Bold', Colors.primary)` yields size 15,
 * weight '700' and that colour. No family is set, which leaves it to `fontWeight` to choose the
 * cut; the typography variants instead carry the weight in the family's name on phones. Without an
 * ink there is no `color` key at all, so spreading the result cannot wipe out a colour set
 * earlier; `detailTitleText` has none of its own.
 */
const text = (fontSize: number, weight: keyof typeof FontWeights, ink?: string): TextStyle => ({
  fontSize,
  fontWeight: FontWeights[weight],
  ...(ink && { color: ink }),
});

/** The shared styles of the screens that are set in the phone's own typeface. New ones take `LayoutStyles`. */
export const CommonStyles = StyleSheet.create({
  // Page frame and safe areas
  safeAreaViewTopBackground: { height: safeAreaTopHeight, backgroundColor: Colors.backgroundLight },
  safeAreaBottomView: { paddingBottom: safeAreaBottomHeight },
  fullScreenView: { flex: 1, flexDirection: 'column', backgroundColor: Colors.viewBackground },
  fullScreenViewCenterItems: { alignItems: 'center', justifyContent: 'center' },
  fullPageLoaderContainer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  inline: { flexDirection: 'row', alignItems: 'center' },

  // Buttons
  menuButtonText: text(16, 'Semibold', Colors.secondary),
  addButtonContainer: { flexDirection: 'row', alignItems: 'center', height: 70, paddingHorizontal: 15 },
  addButton: {
    width: 45,
    height: 45,
    borderRadius: 22.5,
    borderWidth: 1,
    borderColor: Colors.secondary,
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 20,
  },

  // Text inputs
  ...lineInputStyles,

  // Small header bar
  headerSmall: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 50,
    backgroundColor: Colors.backgroundLight,
  },
  headerSmallIconButton: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  headerSmallTitleContainer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  headerSmallTitleButtons: {
    ...text(15, 'Bold', Colors.primary),
    textAlign: 'center',
    marginHorizontal: 4,
  },
  headerSmallSubtitleButtons: {
    ...text(13, 'Regular', Colors.primary),
    textAlign: 'center',
    marginHorizontal: 4,
  },
  headerTitle: text(15, 'Bold', Colors.primary),
  headerSubTitle: text(13, 'Bold', Colors.primary),
  headerButtonText: text(16, 'Medium', Colors.primary),

  // Filter menu
  filtersMenuBackdrop: { backgroundColor: Colors.backdrop, opacity: 0.6 },

  // Empty lists and errors
  listEmptyTextEmphasis: { ...text(20, 'Medium', Colors.primary), textAlign: 'center' },
  listEmptyTextSubTitle: { ...text(15, 'Light', Colors.primary), marginTop: 5, textAlign: 'center' },

  // List rows and items
  listItem: { flexDirection: 'row', alignItems: 'stretch' },
  listItemPrimaryInfo: {
    ...TypographyVariants.body,
    ...roomForAccents(TypographyVariants.body),
    color: Theme.text.primary,
  },
  listItemSecondaryInfo: { ...TypographyVariants.caption, color: Theme.text.secondary, marginTop: 5 },
  listItemSeparatorBorder: { borderBottomWidth: 1, borderBottomColor: Colors.listItemSeparator },
  listItemSeparator: { height: 1, backgroundColor: Colors.listItemSeparator },
  item: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 70,
    paddingHorizontal: 15,
    paddingVertical: 10,
  },
  itemSeparator: { height: 1, marginLeft: 15, backgroundColor: Colors.headerLightSeparator },
  itemListLabel: { ...text(13, 'Bold', Colors.secondary), flex: 1, textAlign: 'left' },
  itemListValue: { ...text(15, 'Medium', Colors.primary), flex: 1, textAlign: 'right' },
  itemLabel: { ...text(15, 'Medium', Colors.primary), flex: 1 },

  // Detail screens
  detailTitleText: { ...text(24, 'Bold'), marginBottom: 5 },

  // Tags
  tagError: { height: 16, borderRadius: 1, backgroundColor: Colors.tagBackgroundAlert },
  tagText: {
    ...TypographyVariants.note,
    height: 16,
    lineHeight: 16,
    textAlign: 'center',
    paddingHorizontal: 12,
    color: Colors.tagText,
  },
  tagNew: {
    paddingVertical: 1,
    paddingHorizontal: 5,
    borderRadius: 2,
    backgroundColor: Colors.tagNewBackground,
  },
  tagNewText: { ...text(7, 'Medium', Colors.primary), flex: 1 },

  // Dots and page indicators
  dotSeparator: { width: 2, height: 2, marginHorizontal: 5, borderRadius: 1 },
  dotSeparatorDark: { backgroundColor: Colors.overlay },
  dotSeparatorLight: { backgroundColor: Colors.light },
});
