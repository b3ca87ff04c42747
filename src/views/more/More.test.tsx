/*
 * Checks the menu and the settings screen against a sandbox platform: what remains usable when the
 * roles fail to load, that signing out needs a confirmation, and what is hidden from an account
 * without the planner.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { NavigationService } from '@/services/navigation/NavigationService';

import { openPlatform } from '../../../sandbox/openPlatform';
import { MoreContainer } from './MoreContainer';
import { SettingsContainer } from './settings/SettingsContainer';

const platform = openPlatform();
const open = () => render(<MoreContainer />, { wrapper: BottomModalLayer });
/**
 * Takes the last match, because "Logout" stands both in the menu and in the opened sheet, whose
 * options are rendered later.
 */
const press = (text: string) => fireEvent.press(screen.getAllByText(text).at(-1)!);

test('without the roles nobody is named, but the menu works; signing out is asked for', async () => {
  // The empty implementation keeps the real navigation from running while the calls are counted.
  const goToLogout = jest.spyOn(NavigationService, 'goToLogout').mockImplementation();
  const repair = platform.network.refuse('/Roles');
  open();
  await screen.findByText('An error occurred. Please try again.');
  expect(screen.queryByText('Lindgren Sofia')).toBeNull();
  press('Logout');
  press('Cancel');
  expect(goToLogout).not.toHaveBeenCalled();
  // The first press opens the sheet, the second confirms in it; only the second may navigate.
  press('Logout');
  press('Logout');
  expect(goToLogout).toHaveBeenCalledTimes(1);

  repair();
  press('Try again');
  await screen.findByText('Lindgren Sofia');
  screen.getByText('Fitness director, Coach');
  screen.getByText('Notifications');
});

test('whoever has no planner has neither notifications nor hours of their own', async () => {
  await platform.signIn('tom.becker');
  const { unmount } = open();
  await screen.findByText('Settings');
  expect(screen.queryByText('Notifications')).toBeNull();
  unmount();

  render(<SettingsContainer />);
  expect(await screen.findAllByRole('switch')).toHaveLength(1);
  expect(screen.queryByText('New availability')).toBeNull();
  // Hiding the section is not enough: its data must not be requested either.
  expect(platform.network.sentTo('GetAvailabilityScheduling')).toEqual([]);
});
