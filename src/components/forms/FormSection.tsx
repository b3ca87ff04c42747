import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface FormSectionProps {
  title?: string;
  children: ReactNode;
}

/**
 * Rows that belong together, on a card under their title. Whatever isn't a row of this folder lies in a `FormItem`.
 * Without any there is no card.
 */
export function FormSection({ title, children }: FormSectionProps) {
  if (!Children.toArray(children).length) return null;
  return (
    <View style={styles.section}>
      {!!title && (
        <Typography variant="subtitles" color="textSecondary" role="heading" uppercase style={styles.title}>
          {title}
        </Typography>
      )}
      <View style={[LayoutStyles.backgroundPaper, LayoutStyles.rounded, LayoutStyles.overflowHidden]}>
        <View style={styles.items}>{children}</View>
      </View>
    </View>
  );
}

/** One item of a section, with a line between it and the one above. */
export function FormItem({ children }: { children: ReactNode }) {
  return (
    <View>
      <View style={styles.line} />
      {children}
    </View>
  );
}

/** Two or three short rows side by side. */
export function FormColumns({ children }: { children: ReactNode }) {
  return (
    <View style={LayoutStyles.inline}>
      {Children.toArray(children).map((row, index) => (
        <View key={index} style={LayoutStyles.fullflex}>
          {row}
        </View>
      ))}
    </View>
  );
}

const LINE = 1;

const styles = StyleSheet.create({
  section: { marginHorizontal: 16, marginBottom: 24 },
  title: { marginHorizontal: 16, marginBottom: 8 },
  // The card cuts off the line of its first item, whichever that is
  items: { marginTop: -LINE },
  line: { height: LINE, marginLeft: 16, backgroundColor: color(Theme.text.primary, 0.1) },
});
