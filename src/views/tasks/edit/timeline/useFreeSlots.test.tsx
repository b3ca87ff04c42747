/*
 * Runs the hook against the sandbox platform to check that an answer which comes late, for a
 * trainer no longer chosen, changes neither the free times nor the start. The first request is
 * held back, the trainer is changed, and the answer is let go only once the second trainer's times
 * are there.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { useStore } from '@/services/Store';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ActivityEditor } from '../ActivityEditor';
import { getOperatorChoices, operatorOfStaff } from '../form/operators';
import { withType } from '../form/typeChange';
import { useFreeSlots } from './useFreeSlots';

const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });

test('late free times of one trainer say nothing of the next one', async () => {
  const editor = new ActivityEditor({});
  await editor.load();
  const { lists } = editor.activity;
  const type = lists?.types.find(({ taskName }) => taskName === 'Physiotherapy');
  if (!lists || !type) throw new Error('No physiotherapy');
  const answer = platform.network.hold('/Availability');
  editor.change(withType(type, { lists, opensDone: false }));
  // `useStore` ties the hook to the editor, so that `editor.change` renders it again with the new
  // form.
  const { result } = renderHook(() => {
    useStore(editor);
    return useFreeSlots(editor, editor.activity);
  });
  // The first request must be on its way before the trainer changes, or there would be no late
  // answer to test.
  await waitFor(() => expect(platform.network.sentTo('/Availability')).toHaveLength(1));

  const other = getOperatorChoices(type, lists).staffs.find(({ firstName }) => firstName === 'Aylin')!;
  editor.change((form) => ({ ...form, operator: operatorOfStaff(other) }));
  await waitFor(() => expect(result.current?.slots).toBeDefined());
  // Taken before the held answer is released, to compare with afterwards.
  const [{ slots }, { startTime }] = [result.current!, editor.activity.form];
  await act(answer);
  expect(result.current?.slots).toEqual(slots);
  expect(editor.activity.form.startTime).toEqual(startTime);
  // The form has been moved to a time that the second trainer really has free.
  expect(slots).toContainEqual(startTime);
});
