/*
 * Draws one pressable row with a plus icon and a translated label, and passes each tap to the
 * caller's `onPress`. It keeps no state; the only thing that changes is the background while a
 * finger is down.
 */
import PlusIcon from 'lucide-react-native/icons/plus';
import { Pressable, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { Colors } from '../theme/older/Colors';
import { CommonStyles } from '../theme/older/CommonStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

/** The row before the first `PersonRow`. */
export function AddContactRow({ onPress }: { onPress: () => void }) {
  // Later styles win: `styles.row` overrides the shared container style where both set a property,
  // and the pressed background stands last so that neither can cover it.
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [CommonStyles.addButtonContainer, styles.row, pressed && styles.pressed]}
    >
      <View style={[CommonStyles.addButton, styles.plus]}>
        <PlusIcon size={24} color={Theme.text.primary} />
      </View>
      <Typography variant="subtitlem">{t(texts.addContact)}</Typography>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: Colors.listItemSeparator },
  /** Brings the text in line with the names in the rows below. */
  plus: { marginRight: 14 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
});
