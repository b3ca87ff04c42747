/*
 * Draws the word mark with the reason at the foot of the page, and a button below it only if the
 * caller passes onRetry.
 */
import { StyleSheet, View } from 'react-native';

import { WordMark } from '@/assets/images/WordMark';
import { Button } from '@/components/buttons/Button';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

interface StartErrorProps {
  /**
   * Drawn as it is, so the caller translates it, or passes plain English when the texts did not
   * load.
   */
  text: string;
  /** Where another try may help. */
  onRetry?: () => void;
}

/** The app could not start, and says why. */
export function StartError({ text, onRetry }: StartErrorProps) {
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter, styles.page]}>
      {/* As wide as on the phone's own splash screen before it. */}
      <WordMark width={180} />
      <View style={styles.foot}>
        <Typography role="alert" center style={styles.text}>
          {text}
        </Typography>
        {onRetry && <Button text={t(texts.tryAgain)} size="s" horizontalPaddingLarge onPress={onRetry} />}
      </View>
    </View>
  );
}

/**
 * The foot is positioned absolutely and takes no part in the layout: a long reason grows upwards
 * from the bottom edge without moving the word mark. With a safe area of 34, it would end 54 above
 * the edge.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Colors.backgroundLight },
  foot: {
    position: 'absolute',
    left: 50,
    right: 50,
    bottom: 20 + SafeAreaMetrics.safeAreaBottomHeight,
    alignItems: 'center',
    gap: 16,
  },
  text: { lineHeight: 21, color: Colors.splashScreenText },
});
