/*
 * Checks which activity the editor is opened with for each sub-type in the table, and that an
 * unknown one opens nothing.
 */
import { NavigationService } from '@/services/navigation/NavigationService';

import { planFollowUp } from './planFollowUp';

test.each([
  ['TarvixInduction', 'Induction', 'Tarvix'],
  ['FollowUp', 'FollowUp', undefined],
  ['AssignTrainingProgram', 'TrainingProgram', 'Assign'],
  ['RenewTrainingProgram', 'TrainingProgram', 'Renew'],
  ['Assessment', 'Appointment', 'Assessment'],
  ['Review', 'Meeting', undefined],
  ['Unheard', undefined, undefined],
])('%s is followed up by %s', (subTaskType, type, subType) => {
  // Spying again on the same method gives the same spy, so the reset is needed: otherwise the last
  // row would still see the calls of the earlier ones. The empty implementation keeps the real
  // navigation from running.
  const open = jest.spyOn(NavigationService, 'goToView').mockReset().mockImplementation();
  const contact = { userId: 'ada', facilityUserId: 'contact', name: 'Ada', initials: 'A', done: false };
  planFollowUp({ id: 'task', subTaskType, isMultiUserTask: false, users: [contact] });
  if (!type) return expect(open).not.toHaveBeenCalled();
  // Only the listed params are compared; others may be present.
  expect(open.mock.lastCall?.[1]).toMatchObject({
    screen: 'editTask',
    params: {
      contactId: 'contact',
      taskDone: false,
      defaultAppointmentCategoryType: type,
      defaultSubType: subType,
      defaultInstructions: type === 'Appointment' ? expect.stringContaining('- Assign') : undefined,
      scheduleActivityId: 'task',
      force: true,
    },
  });
});
