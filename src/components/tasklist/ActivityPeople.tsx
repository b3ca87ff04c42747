/*
 * Draws a row of overlapping round pictures with at most three places. Up to three contacts all
 * get a picture; from four on, two pictures are followed by a counter for the others.
 */
import { StyleSheet, View } from 'react-native';

import type { CalendarItemUser } from '@/services/domain/tasks';

import { Colors } from '../theme/older/Colors';
import { Typography } from '../theme/Typography';
import { UserAvatar } from '../pictures/UserAvatar';

const SIDE = 32;
const PLACES = 3;

/** The pictures of an activity's contacts, one half under the other; beyond three, the last place counts the rest. */
export function ActivityPeople({ users }: { users: CalendarItemUser[] }) {
  // Four users give two pictures and "+2", five give two and "+3". The counter takes a place of
  // its own, so it stands for two people at least.
  const shown = users.length > PLACES ? users.slice(0, PLACES - 1) : users;
  const hidden = users.length - shown.length;
  // Later siblings would be drawn over earlier ones, so the zIndex falls from 3 to 1 and the first
  // picture lies on top. The position serves as key for a user without an id.
  return (
    <View style={styles.row}>
      {shown.map((user, position) => (
        <View
          key={user.userId ?? position}
          style={[{ zIndex: PLACES - position }, position > 0 && styles.overlapped]}
        >
          <UserAvatar
            size={SIDE}
            borderWidth={1}
            person={user}
            dropOutRiskBorderColor={Colors.backgroundLight}
            disablePopover
          />
        </View>
      ))}
      {hidden > 0 && (
        <View style={[styles.counter, styles.overlapped]}>
          <Typography variant="caption">+{hidden}</Typography>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  overlapped: { marginLeft: -8 },
  counter: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIDE,
    height: SIDE,
    borderRadius: SIDE / 2,
    backgroundColor: Colors.taskMultiPictureCounterWrapperBackground,
  },
});
