import { StyleSheet, View } from 'react-native';

import { WordMark } from '@/assets/images/WordMark';
import { Colors } from '@/components/theme/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Typography } from '@/components/theme/Typography';

/** The app could not start, and says why. The next attempt is its next launch. */
export function StartError({ text }: { text: string }) {
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter, styles.page]}>
      {/* As wide as on the phone's own splash screen before it. */}
      <WordMark width={180} />
      <Typography role="alert" center style={styles.text}>
        {text}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.backgroundLight },
  text: {
    position: 'absolute',
    left: 50,
    right: 50,
    bottom: 20 + SafeAreaMetrics.safeAreaBottomHeight,
    lineHeight: 21,
    color: Colors.splashScreenText,
  },
});
