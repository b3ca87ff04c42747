/*
 * Shows a facility as a row to choose from, with its logo, name and address, and marks the one
 * where the staff member works now. A building stands in where there is no logo or it cannot be
 * loaded. A press reports the facility to the owner of the list and changes nothing in the row
 * itself.
 */
import Building2 from 'lucide-react-native/icons/building-2';
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Picture } from '@/components/pictures/Picture';
import { Colors } from '@/components/theme/older/Colors';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { marked } from '@/components/touch/marked';

export interface FacilityListItemProps {
  id: string;
  url: string;
  name: string;
  /**
   * Missing and empty are treated alike, for the address as well: the one shows the building, the
   * other takes up no line.
   */
  logoUrl?: string;
  address?: string;
  /** The staff member works here now. */
  selected: boolean;
  /**
   * Gets the id together with the url, so one function can serve all rows.
   */
  onPress: (id: string, url: string) => void;
}

export function FacilityListItem({
  id,
  url,
  name,
  logoUrl,
  address,
  selected,
  onPress,
}: FacilityListItemProps) {
  // Starts from whether there is a url and turns false for good once the picture fails, so a
  // broken logo is not tried again while the row stays mounted.
  const [hasLogo, setHasLogo] = useState(Boolean(logoUrl));
  return (
    <Pressable
      role="button"
      {...marked(selected)}
      onPress={() => onPress(id, url)}
      style={({ pressed }) => [
        CommonStyles.inline,
        CommonStyles.listItemSeparatorBorder,
        styles.row,
        selected && { backgroundColor: Colors.listItemHighlight },
        pressed && { backgroundColor: Colors.listItemPressedBackground },
      ]}
    >
      <View style={styles.logo}>
        {hasLogo ? (
          <Picture source={logoUrl} fit="contain" onError={() => setHasLogo(false)} style={styles.picture} />
        ) : (
          <Building2 size={36} strokeWidth={1.25} color={Colors.secondary} />
        )}
      </View>
      <View style={styles.texts}>
        <Text style={[CommonStyles.listItemPrimaryInfo, styles.name]}>{name}</Text>
        {!!address && <Text style={CommonStyles.listItemSecondaryInfo}>{address}</Text>}
      </View>
      {selected && <Check size={24} color={Colors.primary} />}
    </Pressable>
  );
}

/**
 * The logo's box is as large as the picture, so the texts line up whether a logo or the smaller
 * building is shown. With 8 above and below, its 90 make up the minimum height of 106; longer
 * texts can still stretch the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: 106, paddingVertical: 8, paddingHorizontal: 15, gap: 15 },
  logo: { width: 90, height: 90, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 90, height: 90, borderRadius: 8 },
  texts: { flex: 1 },
  name: { lineHeight: 20 },
});
