/*
 * Wraps its children in an accordion of a single section, whose header carries an arrow and the
 * title. Whether it is open is kept here and nowhere else, so a section that is mounted anew
 * starts unfolded again.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Accordion } from '@/components/lists/Accordion';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';

/** Filters under a title that hides and shows them. */
export function FilterSection({ title, children }: { title: string; children: ReactNode }) {
  // Lists the open sections by index: [0] means that the only one is unfolded, an empty array that
  // it is folded.
  const [open, setOpen] = useState([0]);
  return (
    <View style={styles.section}>
      <Accordion
        framed
        sections={[title]}
        open={open}
        onChange={setOpen}
        renderHeader={(_, isOpen) => {
          const Icon = isOpen ? ChevronDown : ChevronRight;
          return (
            <View style={styles.header}>
              <Icon size={20} color={Theme.text.primary} />
              <Typography variant="subtitles" uppercase numberOfLines={1} style={styles.title}>
                {title}
              </Typography>
            </View>
          );
        }}
        renderContent={() => children}
      />
    </View>
  );
}

/**
 * The title may shrink beside the arrow, so a long one is cut to its single line instead of
 * pushing past the frame.
 */
const styles = StyleSheet.create({
  section: { marginTop: 12, marginHorizontal: 16 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  title: { flexShrink: 1 },
});
