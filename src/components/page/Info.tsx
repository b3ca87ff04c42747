/*
 * Draws a bordered box with an icon on the left and, beside it, a description under an optional
 * title.
 */
import InfoIcon from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';

import { color, colorOn } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface InfoProps {
  /**
   * An empty string counts as none: the title and the gap beneath it are both left out.
   */
  title?: string;
  description: string;
}

export function Info({ title, description }: InfoProps) {
  return (
    <View style={[LayoutStyles.rounded, styles.box]}>
      <View style={styles.icon}>
        <InfoIcon size={20} color={colorOn(Theme.background.default, Theme.text.primary, 0.35)} />
      </View>
      <Spacing size={1.5} horizontal />
      <View style={styles.texts}>
        {!!title && (
          <>
            <Typography variant="callout" style={styles.title}>
              {title}
            </Typography>
            <Spacing size={0.5} />
          </>
        )}
        <Typography variant="caption" style={styles.description}>
          {description}
        </Typography>
      </View>
    </View>
  );
}

/**
 * The text column takes the width that the icon and the gap leave. Without its flex a long
 * description would run past the edge instead of wrapping. The border of 2 and the padding of 12
 * put the content 14 from the outer edge.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row', padding: 12, borderWidth: 2, borderColor: color(Theme.text.primary, 0.1) },
  icon: { flexShrink: 0 },
  // The first line stands beside the middle of the icon.
  texts: { flex: 1, paddingVertical: 2 },
  title: { color: color(Theme.text.primary, 0.7) },
  description: { color: color(Theme.text.primary, 0.55) },
});
