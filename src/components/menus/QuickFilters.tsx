import ListFilter from 'lucide-react-native/icons/list-filter';
import { type ReactNode, useRef } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { IconButton } from '../buttons/IconButton';
import { Tag } from '../status/Tag';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { PopupMenu, type PopupMenuHandle } from './PopupMenu';

interface QuickFilter {
  label: string;
  isOn: boolean;
  onToggle: () => void;
}

export interface QuickFiltersProps {
  /** Those at hand, which count at once. */
  filters: QuickFilter[];
  /** Marks the button of the panel. */
  areFiltersApplied: boolean;
  /** The panel with all filters; made anew at each opening. */
  children: ReactNode;
}

/** The row of filters over a list: a few as tags, all of them in a panel. */
export function QuickFilters({ filters, areFiltersApplied, children }: QuickFiltersProps) {
  const menu = useRef<PopupMenuHandle>(null);

  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={styles.tags}
        style={LayoutStyles.fullflex}
      >
        {filters.map(({ label, isOn, onToggle }) => (
          <Tag
            key={label}
            size="m"
            text={label}
            color={isOn ? 'highlight' : 'default'}
            onPress={() => {
              Keyboard.dismiss();
              onToggle();
            }}
          />
        ))}
      </ScrollView>
      <IconButton
        round
        size="2xs"
        color="transparent"
        Icon={ListFilter}
        accessibilityLabel={t(texts.filters)}
        Content={areFiltersApplied && <View style={styles.applied} />}
        onPress={() => menu.current?.open()}
      />
      <PopupMenu ref={menu} accessibilityLabel={t(texts.filters)}>
        {children}
      </PopupMenu>
    </View>
  );
}

const styles = StyleSheet.create({
  // The button stands under the one of the header
  row: { gap: 8, paddingRight: 22, paddingBottom: 8 },
  tags: { alignItems: 'center', gap: 8, paddingLeft: 16 },
  applied: {
    position: 'absolute',
    top: 6,
    right: 4,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: Theme.background.paper,
    backgroundColor: Theme.primary.main,
  },
});
