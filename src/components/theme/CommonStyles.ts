/*
 * Builds one flat style sheet from a few small helpers and the theme's colours, metrics and type
 * variants. All of it is worked out once, when the module loads, so a later change to one of those
 * values does not reach it. Many entries hold just the difference to a base entry and must come
 * after it in a style array: itemSmall lowers the minHeight of item from 70 to 50, and
 * toggleButtonOn brings colours but no size. The spread lineInputStyles share the same namespace,
 * so an entry written below them with an equal name would replace theirs.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { color } from './color';
import { Colors } from './Colors';
import { lineInputStyles } from './lineInputStyles';
import { LayoutMetrics } from './metrics';
import { Theme } from './Theme';
import { FontWeights, roomForAccents, TypographyVariants } from './Typography';

/**
 * Plain numbers, so they can be added to a style's own spacing: with a top inset of 47, the veil
 * over a picture starts its content at 50 + 47 = 97, and the filter menu ends with 40 plus the
 * bottom area. An entry that reaches the edge of the screen has to include its inset itself, as
 * nothing adds it later. Entries such as headerSmall and topBar leave it out and rely on what
 * surrounds them for that room. Nesting two entries that both include the same inset would leave
 * the gap twice.
 */
const { safeAreaTopHeight, safeAreaBottomHeight, bottomAreaHeight } = LayoutMetrics;

/**
 * Makes the font part of a style. Without an ink the colour key is left out altogether, not set to
 * undefined, so that another entry can supply it: text(11, 'Bold') gives toggleButtonText a size
 * and a weight, and toggleButtonOnText or toggleButtonOffText brings the colour. With an ink,
 * text(15, 'Bold', Colors.primary) gives all three. Where an entry needs more, the result is
 * spread first, so the keys written after it add to it or win over it. It sets no line height; an
 * entry that depends on one, such as sectionTitle with 24, has to state it.
 */
const text = (fontSize: number, weight: keyof typeof FontWeights, ink?: string): TextStyle => ({
  fontSize,
  fontWeight: FontWeights[weight],
  ...(ink && { color: ink }),
});

/**
 * Pins a view to all four edges of its parent, so its size follows the parent and needs no width
 * or height. It takes the view out of the normal flow, which means that siblings do not make room
 * for it and the parent must get its size from elsewhere. Being spread into pictureVeil, it also
 * reaches headerOverlay and detailHeaderPictureContent, besides topBarContainer; a change here
 * moves all of these. Padding added after the spread shifts the content but not the background,
 * which is how the veil still covers the strip under the status bar.
 */
const overParent: ViewStyle = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 };

/** The veil over a header picture; its content starts below the small header bar. */
const pictureVeil: ViewStyle = {
  ...overParent,
  backgroundColor: 'rgba(0, 0, 0, 0.5)',
  paddingTop: 50 + safeAreaTopHeight,
  justifyContent: 'space-between',
};

/**
 * The common part of the tall and the small detail header, which differ in height alone. In React
 * Native a height includes the padding, so the top inset and the 15 below are taken from it: with
 * an inset of 47, the header of 300 leaves 300 - 47 - 15 = 238 for its content and the one of 200
 * leaves 138. A larger padding here therefore shrinks the content of both and does not make the
 * headers taller. The header with a picture does not use this part: it has the same 300, but its
 * padding comes from the veil laid over it.
 */
const detailHeader: ViewStyle = {
  paddingTop: safeAreaTopHeight,
  paddingBottom: 15,
  backgroundColor: Colors.headerBackground,
};

/**
 * The shared styles of the screens that are set in the phone's system font.
 * Names can be put together: 'toggleButton' with 'On' or 'Off', and 'Text' for its text.
 */
export const CommonStyles = StyleSheet.create({
  // Page frame and safe areas
  fullFlex: { flex: 1 },
  safeAreaView: { paddingTop: safeAreaTopHeight, paddingBottom: safeAreaBottomHeight },
  safeAreaViewTopBackground: { height: safeAreaTopHeight, backgroundColor: Colors.backgroundLight },
  safeAreaBottomView: { paddingBottom: safeAreaBottomHeight },
  fullScreenView: { flex: 1, flexDirection: 'column', backgroundColor: Colors.viewBackground },
  fullScreenViewCenterItems: { alignItems: 'center', justifyContent: 'center' },
  fullScreenBackgroundImage: { flex: 1, position: 'absolute', width: '100%', height: '100%' },
  fullPageLoaderContainer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  animatedScrollView: { flex: 1, width: '100%' },
  inline: { flexDirection: 'row', alignItems: 'center' },
  inlineWrap: { flexWrap: 'wrap' },
  horizontalSpacing: { marginHorizontal: 15 },
  topBarContainer: {
    ...overParent,
    paddingTop: safeAreaTopHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  topBar: { position: 'absolute', top: 0, width: '100%', zIndex: 2 },
  bottomBarIcon: { width: 22, height: 22 },

  // Buttons
  buttonDark: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 1,
    backgroundColor: Colors.buttonBackgroundDark,
  },
  buttonLight: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 1,
    backgroundColor: Colors.buttonLightBackground,
  },
  buttonDarkText: text(15, 'Bold', Colors.buttonDarkText),
  buttonLightText: text(15, 'Bold', Colors.buttonLightText),
  buttonDarkDisabled: { backgroundColor: Colors.buttonBackgroundDarkDisabled },
  editButtonText: { ...text(11, 'Semibold', Colors.primary), letterSpacing: 0.1, opacity: 0.5 },
  buttonInlineText: text(16, 'Semibold', Colors.buttonInlineText),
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
  addButtonIcon: { opacity: 0.6 },
  addButtonText: text(15, 'Bold', Colors.secondary),
  addButtonSeparator: { height: 1, marginLeft: 80, backgroundColor: Colors.headerLightSeparator },
  controlContainer: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 3,
    backgroundColor: Colors.backgroundLight,
  },
  controlText: { ...text(15, 'Bold', Colors.primary), textAlign: 'center' },

  // Text inputs
  textInput: {
    ...text(15, 'Regular', Colors.textInputText),
    height: 30,
    borderWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: 10,
    backgroundColor: Colors.textInputBackground,
  },
  ...lineInputStyles,
  textInputInForm: { marginBottom: 15 },
  textInputLight: {
    height: 44,
    borderWidth: 1,
    borderColor: Colors.info,
    borderRadius: 3,
    paddingVertical: 10,
    paddingHorizontal: 13,
    marginBottom: 15,
    fontSize: 16,
    color: Colors.info,
    backgroundColor: Colors.textInputBackgroundLight,
    boxShadow: `0 2px 4px ${color(Colors.backdrop, 0.3)}`,
  },

  // Small header bar
  headerSmall: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 50,
    backgroundColor: Colors.backgroundLight,
  },
  headerSmallNoSeparator: { borderBottomWidth: 0 },
  headerDarkSmall: {
    backgroundColor: Colors.headerDarkBackground,
    borderBottomColor: Colors.headerDarkBackground,
  },
  headerSmallSubHeader: { alignItems: 'flex-start', height: 30 },
  headerSmallIconButton: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  headerSmallTextButton: { position: 'absolute', zIndex: 10, marginHorizontal: 15 },
  headerSmallButtonLeft: { left: 0 },
  headerSmallButtonRight: { right: 0 },
  headerSmallButton: { flex: 1 },
  headerSmallTitleContainer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  headerSmallTitle: { ...text(15, 'Bold', Colors.primary), flex: 1, textAlign: 'center' },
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
  headerSmallSubHeaderTitle: { fontSize: 20, marginTop: -5 },
  headerDarkSmallTitle: { color: Colors.headerDarkTitle },
  headerTitle: text(15, 'Bold', Colors.primary),
  headerSubTitle: text(13, 'Bold', Colors.primary),
  headerButtonText: text(16, 'Medium', Colors.primary),
  headerTextDark: text(11, 'Bold', Colors.primary),
  headerDarkTitle: { color: Colors.headerDarkTitle },
  headerLightTitle: { color: Colors.headerLightTitle },
  headerDarkSubTitle: { color: Colors.headerDarkSubTitle },
  headerDarkButton: { backgroundColor: Colors.headerDarkButtonBackground },
  headerDarkButtonText: { color: Colors.headerDarkButtonText },
  headerOverlay: { ...pictureVeil, zIndex: 10 },

  // Filter menu
  filtersMenu: {
    flex: 1,
    paddingHorizontal: 0,
    paddingTop: 0,
    paddingBottom: 40 + bottomAreaHeight,
    backgroundColor: Colors.filtersMenuBackground,
  },
  filtersMenuBackdrop: { backgroundColor: Colors.backdrop, opacity: 0.6 },
  filtersMenuHeader: { flexDirection: 'row', alignItems: 'stretch' },
  filtersMenuTitle: {
    ...text(16, 'Semibold', Colors.filtersMenuTitle),
    flex: 1,
    paddingLeft: 20,
    paddingVertical: 20,
  },
  filtersMenuCloseButton: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  filtersMenuOptionContainer: { flexDirection: 'row', paddingHorizontal: 20 },
  filtersMenuOptionTextContainer: { flex: 1 },
  filtersMenuOptionCheckmarkContainer: { width: 30, alignItems: 'flex-end', justifyContent: 'center' },
  filtersMenuOptionText: text(18, 'Semibold', Colors.filtersMenuOptionText),
  filtersMenuOptionDescription: { fontSize: 14, color: Colors.filtersMenuOptionText, marginTop: 2 },

  // Empty lists and errors
  listEmptyTextEmphasis: { ...text(20, 'Medium', Colors.primary), textAlign: 'center' },
  listEmptyTextSubTitle: { ...text(15, 'Light', Colors.primary), marginTop: 5, textAlign: 'center' },
  listEmptyText: { ...text(15, 'Light', Colors.primary), margin: 15 },
  listEmptyTextContact: { marginTop: 5 },
  errorText: { ...text(15, 'Regular', Colors.primary), margin: 15 },
  errorTextWhite: { color: Colors.white },

  // List rows and items
  listItem: { flexDirection: 'row', alignItems: 'stretch' },
  listItemPrimaryInfo: {
    ...TypographyVariants.body,
    ...roomForAccents(TypographyVariants.body),
    color: Theme.text.primary,
  },
  listItemSecondaryInfo: { ...TypographyVariants.caption, color: Theme.text.secondary, marginTop: 5 },
  listItemSecondaryInfoHighlight: { ...text(13, 'Regular', Colors.primary), marginTop: 5 },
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
  itemSmall: { minHeight: 50 },
  itemSeparator: { height: 1, marginLeft: 15, backgroundColor: Colors.headerLightSeparator },
  itemNotesSeparator: { height: 1, marginHorizontal: 15, backgroundColor: Colors.headerLightSeparator },
  separator: { height: 1, backgroundColor: Colors.headerLightSeparator },
  itemImageContainer: { alignItems: 'center', justifyContent: 'center', marginRight: 20 },
  itemLabelContainer: { flex: 1, justifyContent: 'center' },
  itemLabelDescription: text(13, 'Bold', Colors.secondary),
  itemListLabel: { ...text(13, 'Bold', Colors.secondary), flex: 1, textAlign: 'left' },
  itemListValue: { ...text(15, 'Medium', Colors.primary), flex: 1, textAlign: 'right' },
  itemLabel: { ...text(15, 'Medium', Colors.primary), flex: 1 },
  itemLabelAlt: { ...text(13, 'Bold', Colors.secondary), flex: 1 },
  itemValue: { ...text(15, 'Regular', Colors.secondary), flex: 1, textAlign: 'right' },
  itemValueAlt: { ...text(15, 'Medium', Colors.primary), flex: 1, textAlign: 'right' },
  itemValueLeft: { textAlign: 'left' },
  itemValueContainer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginLeft: 4,
  },
  itemArrow: { marginLeft: 4, opacity: 0.3 },
  tick: { marginRight: 10 },
  swipeRightContainer: { flex: 1, justifyContent: 'center', paddingLeft: 14 },
  swipeRightContainerFlat: {
    flex: 1,
    justifyContent: 'center',
    paddingLeft: 25,
    backgroundColor: Colors.swipeRightContainerBackground,
  },

  // Toggle buttons
  toggleButton: {
    height: 30,
    minWidth: 100,
    borderWidth: 1,
    borderRadius: Theme.borderRadius,
    paddingHorizontal: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  toggleButtonText: text(11, 'Bold'),
  toggleButtonOff: { borderColor: Colors.toggleButtonOffBorder },
  toggleButtonOffText: { color: Colors.toggleButtonOffText },
  toggleButtonOn: {
    backgroundColor: Colors.toggleButtonBackgroundOn,
    borderColor: Colors.toggleButtonOnBorder,
  },
  toggleButtonOnText: { color: Colors.white },

  // Detail screens
  detailContainer: {
    flex: 1,
    backgroundColor: Colors.viewBackground,
    paddingBottom: safeAreaBottomHeight,
  },
  detailHeaderPictureBackground: { flex: 1, height: 300, backgroundColor: Colors.light },
  detailHeaderBackground: { ...detailHeader, height: 300 },
  detailHeaderBackgroundSmall: { ...detailHeader, height: 200 },
  detailHeaderPictureContent: pictureVeil,
  detailHeaderContent: { flex: 1, justifyContent: 'space-between' },
  detailTitleTextStandard: text(20, 'Bold', Colors.primary),
  detailTitleText: { ...text(24, 'Bold'), marginBottom: 5 },
  detailTitleTextDark: { color: Colors.primary },
  detailTitleTextLight: { color: Colors.white },
  detailTitleTextMedium: text(20, 'Bold', Colors.white),
  detailTitleTextSmall: { ...text(15, 'Bold', Colors.primary), textAlign: 'center' },
  detailTitleTextSmallPicture: { color: Colors.white },
  detailTitleTextSmallLeft: { textAlign: 'left' },
  detailLabelText: text(11, 'Bold', Colors.primary),
  detailLabelTextSecondary: { color: Colors.secondary },
  detailLabelTextLight: { color: Colors.info },
  detailValueText: text(18, 'Semibold', Colors.primary),
  textLight: { color: Colors.info },
  textDark: { color: Colors.primary },
  sectionHeaderText: text(11, 'Bold', Colors.regular),
  sectionTitle: { ...text(16, 'Semibold', Colors.sectionTitleText), lineHeight: 24 },

  // Tags
  tag: { height: 16, borderRadius: 2, backgroundColor: color(Theme.text.primary, 0.1) },
  tagActive: { height: 16, borderRadius: 1, backgroundColor: Colors.tagBackgroundHighlight },
  tagSuccess: { height: 16, borderRadius: 1, backgroundColor: Colors.tagBackgroundHighlight },
  tagError: { height: 16, borderRadius: 1, backgroundColor: Colors.tagBackgroundAlert },
  tagText: {
    ...TypographyVariants.note,
    height: 16,
    lineHeight: 16,
    textAlign: 'center',
    paddingHorizontal: 12,
    color: Colors.tagText,
  },
  tagTextPrimary: { color: Colors.primary },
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
  dotSeparatorGray: { backgroundColor: Colors.regular },
  flatPaginationContainer: { marginHorizontal: 15, padding: 0 },
  flatPaginationDotContainer: { flex: 1, margin: 0, padding: 0 },
  flatPaginationDot: {
    width: '100%',
    height: 2,
    borderRadius: 1,
    margin: 0,
    padding: 0,
    backgroundColor: Colors.backgroundDarkFade,
  },
  flatPaginationDotInactive: { backgroundColor: Colors.regular },
});
