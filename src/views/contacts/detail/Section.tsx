/*
 * Puts an uppercase heading above whatever children it is given. The children get no side padding
 * here, so content that should line up with the title has to bring its own inset of 16.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Typography } from '@/components/theme/Typography';

/** A part of the page under its title. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Typography role="heading" variant="titleblackxs" uppercase style={styles.title}>
        {title}
      </Typography>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingTop: 32 },
  title: { paddingHorizontal: 16, marginBottom: 16 },
});
