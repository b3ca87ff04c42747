import type { ReactNode } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';

import type { Person } from '@/services/domain/person';

import { UserAvatar } from '../pictures/UserAvatar';
import { Colors } from '../theme/older/Colors';

export interface AvatarRowProps extends Pick<
  PressableProps,
  'testID' | 'onPress' | 'accessibilityActions' | 'onAccessibilityAction'
> {
  /** Also a group, which has a name and a picture as well. */
  person: Person;
  /** The lines beside the picture. */
  children: ReactNode;
}

/** A person or conversation in a list that may be long. A tap on the picture enlarges it. */
export function AvatarRow({ person, children, ...touches }: AvatarRowProps) {
  return (
    <View>
      <Pressable {...touches} role="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
        <View style={styles.texts}>{children}</View>
      </Pressable>
      <View style={styles.avatar}>
        <UserAvatar person={person} size={AVATAR} />
      </View>
    </View>
  );
}

const ROW = 80;
const AVATAR = 56;
const TEXT_START = 86;

const styles = StyleSheet.create({
  row: { height: ROW, paddingLeft: TEXT_START },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
  texts: {
    flex: 1,
    justifyContent: 'center',
    gap: 4,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderBottomColor: Colors.listItemSeparator,
  },
  // The picture lies over the row: a tap on it enlarges the picture, and does not open the row
  avatar: { position: 'absolute', top: (ROW - AVATAR) / 2, left: 16 },
});
