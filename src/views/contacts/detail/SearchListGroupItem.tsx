/*
 * Draws one row of a list of groups: the icon of the group's kind, then its name. The kind reaches
 * the icon through getGroupInfo, so this row itself knows no icon names.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { SearchListItemText } from '@/components/searchlist/SearchListItemText';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import type { ContactGroupType } from '@/services/domain/contacts';

import { getGroupInfo } from './groupIcons';

export interface SearchListGroupItemProps {
  name: string;
  type: ContactGroupType;
}

/** A group of contacts to choose. */
export function SearchListGroupItem({ name, type }: SearchListGroupItemProps) {
  return (
    <View style={[CommonStyles.listItemSeparatorBorder, styles.row]}>
      <Icon type={getGroupInfo(type)} size="xs" variant="squared" />
      <View style={styles.name}>
        <SearchListItemText text={name} />
      </View>
    </View>
  );
}

/**
 * The name takes the width that the icon leaves in the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingHorizontal: 16 },
  name: { flex: 1 },
});
