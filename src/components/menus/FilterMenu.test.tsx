/*
 * Renders the menu, presses it by the texts and roles a user meets, and compares what the shared
 * mock `onValueSelected` has received. The panel stays mounted while it slides out, so a test that
 * goes on after a choice first moves the fake clock past that animation. The mock gathers calls
 * over a whole test, and `beforeEach` empties it for the next one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { FilterMenu, type FilterMenuHandle, type FilterMenuProps } from './FilterMenu';

const onValueSelected = jest.fn();
/**
 * Keeps the second argument of each call; `undefined` in the list is a removed filter.
 */
const reports = () => onValueSelected.mock.calls.map(([, selection]) => selection);

const goals = {
  wellness: { label: 'Wellness', items: { tone: { label: 'Tone up' }, relax: { label: 'Relax' } } },
  sports: { label: 'Sports', items: { ski: { label: 'Skiing' } } },
};
const aspirations = { Move: { label: 'Move' }, Fun: { label: 'Fun' }, Balance: { label: 'Balance' } };

const menu = (props: Partial<FilterMenuProps>) => (
  <FilterMenu
    defaultLabel="Filter"
    title="Choose"
    filterType="goal"
    onValueSelected={onValueSelected}
    {...props}
  />
);
const open = (name = 'Filter') => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Longer than the 195 ms of the closing animation, whose end takes the panel off the screen.
 */
const letItClose = () => act(() => jest.advanceTimersByTime(300));
const tap = (...texts: string[]) => texts.forEach((text) => fireEvent.press(screen.getByText(text)));
const isOpen = () => screen.queryByText('Choose') !== null;
/**
 * Matches both roles, as tiles and rows may differ in theirs.
 */
const isMarked = (name: string) => screen.queryByRole(/radio|checkbox/, { name, checked: true }) !== null;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

it('two levels: reports the item, not the option that holds it', () => {
  render(menu({ filtersOptions: goals }));
  open();
  // With nothing chosen, opening a menu of two levels preselects its first option.
  expect(isMarked('Wellness')).toBe(true);
  tap('Wellness');
  expect(screen.queryByText('Tone up')).toBeNull();
  tap('Sports', 'Skiing');
  letItClose();
  expect(onValueSelected.mock.calls).toEqual([['goal', ['ski'], false]]);
  expect(isOpen()).toBe(false);

  screen.rerender(menu({ filtersOptions: goals, selectedFilter: ['ski'] }));
  open('Skiing');
  expect(isMarked('Skiing')).toBe(true);
  tap('Remove filter');
  expect(reports()).toEqual([['ski'], undefined]);
});

it('one level: a second tap reports the option again and takes its mark away', () => {
  render(menu({ filtersOptions: aspirations }));
  // The second tap empties the menu's own selection but still reports the id, so the third opening
  // finds no mark.
  for (const wasMarked of [false, true, false]) {
    open();
    expect(isMarked('Move')).toBe(wasMarked);
    tap('Move');
    letItClose();
  }
  expect(reports()).toEqual([['Move'], ['Move'], ['Move']]);
});

it('several options: reports them together on "Apply", and nothing on "Cancel"', () => {
  render(menu({ filtersOptions: aspirations, allowsMultipleSelection: true }));
  const attempt = (...taps: string[]) => {
    open();
    tap(...taps);
    letItClose();
  };
  attempt('Move', 'Fun', 'Move', 'Apply');
  // "Cancel" keeps the tap on Balance in the menu, unreported: the next "Apply" hands over Fun and
  // Balance together.
  attempt('Balance', 'Cancel');
  attempt('Apply');
  attempt('Fun', 'Balance', 'Apply');
  expect(reports()).toEqual([['Fun'], ['Fun', 'Balance'], undefined]);
});

it("a choice that must be made opens at the owner's and can't be removed", () => {
  render(menu({ filtersOptions: goals, mandatoryFilter: true, selectedFilter: ['ski'] }));
  open('Skiing');
  expect(isMarked('Sports') && isMarked('Skiing')).toBe(true);
  expect(screen.queryByText('Remove filter')).toBeNull();
  tap('Cancel');
  letItClose();

  // No option holds this id, so none is preselected and the button falls back to its default
  // label.
  screen.rerender(menu({ filtersOptions: goals, mandatoryFilter: true, selectedFilter: ['gone'] }));
  open();
  expect(isMarked('Wellness') || isMarked('Sports')).toBe(false);
});

it('names the selection in the order of the alphabet, and opens without any options', () => {
  const handle = createRef<FilterMenuHandle>();
  render(menu({ filtersOptions: aspirations, selectedFilter: ['Move', 'Balance'] }));
  expect(screen.getByText('Balance, Move')).toBeTruthy();

  screen.rerender(menu({ ref: handle }));
  act(() => handle.current?.resetLocalFilters());
  open();
  expect(isOpen()).toBe(true);
  expect(screen.queryByText('Remove filter')).toBeNull();
});
