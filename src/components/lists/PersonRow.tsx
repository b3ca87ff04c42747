import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { Person } from '@/services/domain/person';

import { UserAvatar } from '../pictures/UserAvatar';
import { Colors } from '../theme/older/Colors';
import { Typography } from '../theme/Typography';
import { SwipeableRow, type SwipeableRowProps } from './SwipeableRow';

export interface PersonRowProps extends Pick<
  SwipeableRowProps,
  'removeLabel' | 'onRemove' | 'onSwipeStart' | 'onSwipeRelease'
> {
  person: Person;
  avatarSize?: number;
  /** All that the row says, for those who can't see it, where the name is not all. */
  label?: string;
  /** A button or tick before the picture. */
  action?: ReactNode;
  /** Small, over the name. */
  overline?: string;
  /** Under the name. */
  caption?: string;
  /** Stands at the end of the row. */
  trailing?: ReactNode;
  /** Without it the person can't be opened. */
  onPress?: () => void;
}

/** Somebody who takes part in something: who it is, what can be done at once, and a swipe that removes them. */
export function PersonRow({
  person,
  avatarSize = 45,
  label = person.name,
  action,
  overline,
  caption,
  trailing,
  onPress,
  ...swipe
}: PersonRowProps) {
  return (
    <SwipeableRow {...swipe}>
      <View style={styles.row}>
        {action}
        <Pressable
          role="button"
          aria-label={label}
          // Screen readers of phones pass by the button that only a swipe brings into view
          accessibilityActions={swipe.onRemove ? [{ name: 'delete', label: swipe.removeLabel }] : []}
          onAccessibilityAction={swipe.onRemove}
          disabled={!onPress}
          onPress={onPress}
          style={({ pressed }) => [styles.content, !action && styles.inset, pressed && styles.pressed]}
        >
          <UserAvatar person={person} size={avatarSize} />
          <View style={styles.texts}>
            {!!overline && (
              <Typography variant="callout" uppercase style={styles.overline}>
                {overline}
              </Typography>
            )}
            <Typography variant="subtitlem" numberOfLines={3}>
              {person.name}
            </Typography>
            {!!caption && (
              <Typography variant="caption" color="textSecondary">
                {caption}
              </Typography>
            )}
          </View>
        </Pressable>
        {!!trailing && <View style={styles.trailing}>{trailing}</View>}
      </View>
    </SwipeableRow>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    minHeight: 70,
    borderBottomWidth: 1,
    borderBottomColor: Colors.listItemSeparator,
    backgroundColor: Colors.viewBackground,
  },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingRight: 16,
  },
  inset: { paddingLeft: 16 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
  texts: { flex: 1, gap: 4 },
  overline: { fontSize: 10 },
  trailing: { justifyContent: 'center', paddingRight: 16 },
});
