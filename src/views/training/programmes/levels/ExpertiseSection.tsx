/*
 * Draws one radio button for each level and reports a press through `onChange`; the choice itself
 * stays with the parent, which passes it back as `value`. The labels share one font size, worked
 * out from the window's width and the longest word among them, so that they look alike and adapt
 * when the window changes.
 */
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { lettersOfLongestWord } from '@/components/theme/longestWord';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { BiometricDescriptor } from '@/services/domain/biometrics';

import { expertiseIconsDark, expertiseIconsLight } from './expertiseIcons';

export interface ExpertiseSectionProps {
  title?: string;
  levels?: BiometricDescriptor['finiteSetValues'];
  /** A value of `biometricExpertiseLevels`. */
  value?: number;
  onChange: (value: number) => void;
}

/** How much experience a member has: the levels side by side, each with its picture. */
export function ExpertiseSection({ title, levels = [], value, onChange }: ExpertiseSectionProps) {
  const { width } = useWindowDimensions();
  const letters = Math.max(...levels.map(({ label }) => lettersOfLongestWord(label)));
  // The 48 are the two side margins of 16 and, with three levels, the two gaps of 8; the last 8 is
  // the padding of 4 on either side of a label.
  const roomForLabel = (width - 48) / levels.length - 8;
  // At a width of 390 with three levels, a label has 342 / 3 - 8 = 106; a longest word of 12
  // letters then gives 1.7 * 106 / 12, about 15. Short words stop at 16.
  const fontSize = Math.min(16, (1.7 * roomForLabel) / letters);
  return (
    <View style={styles.section}>
      {!!title && (
        <Typography variant="subtitles" color="textSecondary" role="heading" uppercase style={styles.title}>
          {title}
        </Typography>
      )}
      <View role="radiogroup" style={styles.row}>
        {levels.map((level) => {
          // Converted once, so that the comparison with `value`, the choice of picture and the
          // reported level all use the same number.
          const id = Number(level.value);
          const isChosen = id === value;
          // An id without an icon gives undefined, and the level then shows its label alone.
          const picture = (isChosen ? expertiseIconsLight : expertiseIconsDark)[id];
          return (
            <ButtonBase
              key={id}
              role="radio"
              aria-checked={isChosen}
              style={[LayoutStyles.fullflex, styles.level, isChosen && styles.chosen]}
              onPress={() => onChange(id)}
            >
              {picture !== undefined && (
                <Image source={picture} resizeMode="contain" style={styles.picture} />
              )}
              <Typography
                variant="subtitlem"
                color={isChosen ? 'contrast' : 'textPrimary'}
                center
                numberOfLines={2}
                style={{ fontSize, lineHeight: fontSize * 1.25 }}
              >
                {level.label}
              </Typography>
            </ButtonBase>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, marginHorizontal: 16, marginBottom: 24 },
  title: { marginLeft: 16 },
  row: { flexDirection: 'row', gap: 8 },
  level: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 120,
    paddingHorizontal: 4,
    paddingVertical: 16,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  chosen: { backgroundColor: Theme.text.primary },
  picture: { width: 64, height: 40 },
});
