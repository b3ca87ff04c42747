import { StyleSheet } from 'react-native';

import { SafeAreaMetrics } from './metrics';
import { Theme } from './Theme';

/** The layout helpers that the kit and the screens compose their own styles with. */
export const LayoutStyles = StyleSheet.create({
  fullflex: { flex: 1 },
  fullWidth: { width: '100%' },
  absoluteFull: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  overflowHidden: { overflow: 'hidden' },

  backgroundDefault: { backgroundColor: Theme.background.default },
  backgroundPaper: { backgroundColor: Theme.background.paper },

  inline: { flexDirection: 'row', alignItems: 'center' },
  colstretch: { flexDirection: 'column', alignItems: 'stretch' },
  alignSelfStart: { alignSelf: 'flex-start' },
  alignSelfCenter: { alignSelf: 'center' },
  alignSelfEnd: { alignSelf: 'flex-end' },
  alignCenter: { alignItems: 'center' },
  justifyBetween: { justifyContent: 'space-between' },
  justifyEnd: { justifyContent: 'flex-end' },
  justifyCenter: { justifyContent: 'center' },
  contentCenter: { alignItems: 'center', justifyContent: 'center' },

  safeAreaViewTop: { paddingTop: SafeAreaMetrics.safeAreaTopHeight },
  safeAreaViewBottom: { paddingBottom: SafeAreaMetrics.safeAreaBottomHeight },
  horizontalSpacing: { paddingHorizontal: 16 },
  rotate180: { transform: [{ rotate: '180deg' }] },

  textAlignCenter: { textAlign: 'center' },
  resetMarginBottom: { marginBottom: 0 },

  fullOpacity: { opacity: 1 },
  rounded: { borderRadius: Theme.borderRadius },
  roundedLarge: { borderRadius: Theme.borderRadiusLarge },
});
