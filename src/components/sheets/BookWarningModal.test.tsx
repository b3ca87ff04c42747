/*
 * Checks what the warning sheet reports to its owner, collected in calls in the order it happens.
 * The open prop stays true throughout, so a close shows up as a report and not as a vanished
 * sheet.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BookWarningModal } from './BookWarningModal';
import { BottomModalLayer } from './BottomModalLayer';

const calls: string[] = [];
beforeEach(() => {
  calls.length = 0;
  render(
    <BottomModalLayer>
      <BookWarningModal
        open
        upselling={false}
        onOverride={(note) => calls.push(`book with "${note}"`)}
        onClose={() => calls.push('close')}
      />
    </BottomModalLayer>,
  );
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const note = () => screen.getByLabelText('Notes');
const isMissing = () => screen.queryByText('Mandatory field') !== null;

it('books anyway only with a note, which blanks are too, and closes after that', () => {
  press('Book');
  expect([calls, isMissing()]).toEqual([[], true]);

  // Two blanks are not an empty string, so they count as a note and are passed on untrimmed.
  fireEvent.changeText(note(), '  ');
  fireEvent(note(), 'blur');
  expect(isMissing()).toBe(false);
  press('Book');
  expect(calls).toEqual(['book with "  "', 'close']);
});

it('drops the booking, whatever was written', () => {
  // Leaving the empty field is enough to show the error, before a button is pressed.
  fireEvent(note(), 'blur');
  expect(isMissing()).toBe(true);
  fireEvent.changeText(note(), 'Agreed');
  // The note "Agreed" goes nowhere: only the close is reported.
  press("Don't book");
  expect(calls).toEqual(['close']);
});
