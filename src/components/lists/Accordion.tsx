import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Theme } from '../theme/Theme';

export interface AccordionProps<Section> {
  sections: readonly Section[];
  /** The positions of the open sections; the accordion keeps none of its own. */
  open: readonly number[];
  onChange: (open: number[]) => void;
  /** Several can be open; otherwise opening one closes the other. */
  multiple?: boolean;
  /** Grey headers, and a frame of the same grey around what is open. */
  framed?: boolean;
  /** All of it opens and closes the section. */
  renderHeader: (section: Section, isOpen: boolean, index: number) => ReactNode;
  /** Buttons at the end of the header, which have a use of their own. */
  renderActions?: (section: Section, index: number) => ReactNode;
  renderContent: (section: Section, index: number) => ReactNode;
}

/** Sections that open at a tap on their headers. */
export function Accordion<Section>({
  sections,
  open,
  onChange,
  multiple = false,
  framed = false,
  renderHeader,
  renderActions,
  renderContent,
}: AccordionProps<Section>) {
  const toggle = (index: number) => {
    const others = multiple ? open.filter((one) => one !== index) : [];
    onChange(open.includes(index) ? others : [...others, index]);
  };

  return (
    <View style={framed && styles.apart}>
      {sections.map((section, index) => {
        const isOpen = open.includes(index);
        return (
          <View key={index}>
            <View style={[styles.header, framed && styles.block, framed && isOpen && styles.blockAbove]}>
              <Pressable
                role="button"
                aria-expanded={isOpen}
                onPress={() => toggle(index)}
                style={styles.toggle}
              >
                {renderHeader(section, isOpen, index)}
              </Pressable>
              {renderActions?.(section, index)}
            </View>
            {isOpen && <View style={framed && styles.frame}>{renderContent(section, index)}</View>}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  apart: { gap: 16 },
  header: { flexDirection: 'row', alignItems: 'center' },
  toggle: { flex: 1, minHeight: 48, justifyContent: 'center' },
  block: { borderRadius: Theme.borderRadius, backgroundColor: Theme.gray[3] },
  blockAbove: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  frame: {
    borderWidth: 2,
    borderTopWidth: 0,
    borderColor: Theme.gray[3],
    borderBottomLeftRadius: Theme.borderRadius,
    borderBottomRightRadius: Theme.borderRadius,
  },
});
