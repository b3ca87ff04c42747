/*
 * Checks where a tap on an avatar ends: in the enlarged picture, nowhere, or in the pressable row
 * around it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable } from 'react-native';

import { UserAvatar, type UserAvatarProps } from './UserAvatar';
import { Text } from '../theme/Text';

const person = { name: 'Rossi Marco', initials: 'RM' };
const photographed = { ...person, pictureUrl: 'https://platform/mr.jpg' };

it.each<[string, UserAvatarProps, boolean, boolean]>([
  ['enlarges a picture', { person: photographed }, false, true],
  ['does nothing without a picture', { person }, false, false],
  ['reaches the row when it is told to', { person: photographed, disablePopover: true }, true, false],
])('a tap %s', (_, props, reachesRow, enlarges) => {
  const onRowPress = jest.fn();
  render(
    <Pressable onPress={onRowPress}>
      <UserAvatar {...props}>
        <Text>in front</Text>
      </UserAvatar>
    </Pressable>,
  );
  // The press climbs from the text to the nearest ancestor that handles it, be it the avatar's or
  // the row's.
  fireEvent.press(screen.getByText('in front'));
  // An element labelled "Close" tells that the enlarged picture is open.
  expect([onRowPress.mock.calls.length > 0, screen.queryAllByLabelText('Close').length > 0]).toEqual([
    reachesRow,
    enlarges,
  ]);
});
