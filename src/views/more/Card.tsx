/*
 * Groups rows on a rounded surface under an optional heading and draws a divider between
 * neighbours.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Divider } from '@/components/page/Divider';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';

export interface CardProps {
  /** Stands above the card. */
  title?: string;
  /** The rows; those that are left out leave no line behind. */
  children: ReactNode;
}

/** Rows that belong together. */
export function Card({ title, children }: CardProps) {
  // Children.toArray drops null, undefined and booleans before the index is given, so a row left
  // out by a condition takes its divider with it: three children of which one is false give two
  // rows and one divider. A fragment counts as a single row.
  return (
    <View style={styles.section}>
      {!!title && (
        <Typography variant="subtitles" color="textSecondary" role="heading" uppercase style={styles.title}>
          {title}
        </Typography>
      )}
      <View style={[LayoutStyles.backgroundPaper, LayoutStyles.rounded, LayoutStyles.overflowHidden]}>
        {Children.toArray(children).map((row, index) => (
          <View key={index}>
            {index > 0 && (
              <View style={styles.divider}>
                <Divider />
              </View>
            )}
            {row}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 24 },
  title: { marginHorizontal: 16, marginBottom: 8 },
  divider: { paddingLeft: 16 },
});
