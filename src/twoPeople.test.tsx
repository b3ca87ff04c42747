/*
 * Tests the app's screens against a sandbox platform while a second phone writes to the same
 * record by posting straight to the platform. The helpers look up a contact, task, programme or
 * profile, open a screen on it, and hand back functions that load and save behind the app's back.
 * Each row of the table turns these into a scene, and one shared test plays it: open, their
 * change, our change, then compare what the platform has. A last pair of tests has the app itself
 * change nothing, and checks that a screen reads anew once its user comes back to it. Order
 * matters throughout, as a screen that opened after the other change would already know of it.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { openApp } from '@/navigation/testing/openApp';
import type { PlatformTask, Task } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { mapTaskDetail, mapTaskToSave } from '@/services/repository/mappers/taskMappers';
import { fakeDate } from '@/services/repository/testing/fakeDate';

import { programmeToSave } from '../sandbox/areas/training/testing';
import { openPlatform } from '../sandbox/openPlatform';
import type { TestPhone } from '../sandbox/testing';

// Plays nothing here
jest.mock('expo-video', () => ({}));

/**
 * Two people on one record that the platform takes only as a whole: each changes another part of it, and both changes are
 * there in the end.
 *
 * Such a record gets a row in `records`, by what is changed here and what is changed there meanwhile. A row opens a screen
 * and waits until it can be worked with, has the other phone save its change, makes its own one on the screen, and says
 * what the platform has to have then.
 */
interface Scene {
  /** What the other phone saves while the screen is open. */
  theirs: () => Promise<unknown>;
  /**
   * May settle before the change has reached the platform, as pressing Save does not wait for the
   * answer; the test therefore asks `read` again and again.
   */
  ours: () => unknown;
  /** Both changes, as the platform has them. */
  read: () => Promise<unknown>;
  /**
   * Compared with `toEqual`, so in a list the order counts as well.
   */
  both: unknown;
}

const platform = openPlatform();

/**
 * Waits until exactly one such button is there, and rejects when none turns up in time. The
 * helpers below use it without a press, too, as the sign that a screen has loaded.
 */
const button = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await button(name));
/**
 * Hands over the wanted state instead of flipping the switch.
 */
const turn = async (name: string | RegExp, isOn: boolean) =>
  fireEvent(await screen.findByRole('switch', { name }), 'valueChange', isOn);

/** A contact as the other phone sees and changes them. */
async function findContact(phone: TestPhone, textFilter: string) {
  // Takes the first hit, so the text has to single the contact out. Without a hit the
  // destructuring throws, and the test fails while it is being set up.
  const { facilityUserId: contactId, userId } = (await phone.searchContacts({ textFilter })).data.items[0];
  // `{fu}` has no dollar sign and stays in the text as it is; just the contact's id is filled in
  // here.
  const address = `general/{fu}/core/facilityuser/${contactId}`;
  return {
    contactId,
    userId,
    load: async () => (await phone.post(`${address}/Details`)).data,
    // Sends the given fields alone: a change of the notes says nothing about the nickname.
    update: (changes: object) => phone.post(`${address}/Update`, changes),
  };
}

async function openPersonalData() {
  const colleague = await platform.takePhone('owen.price');
  const contact = await findContact(colleague, 'Clara Jensen');
  openApp('contactdata', { contactId: contact.contactId, userId: contact.userId, editMode: true });
  // The form must have its data before the other phone saves. Otherwise it could load their change
  // right away, and the row would pass without any two versions having met.
  await button('Save');
  return { colleague, ...contact };
}

async function openContact(name: string) {
  const colleague = await platform.takePhone('owen.price');
  const contact = await findContact(colleague, name);
  openApp('contactDetail', { contactId: contact.contactId });
  await button('New: Assigned staff');
  return { colleague, ...contact };
}

/** A task as another phone sees and changes it. */
async function findTask(name: string) {
  const phone = await platform.takePhone();
  const filter = { allStaff: false, onlyWhoIsIn: false, includeRoleTasks: false, statusFilter: 'All' };
  const { items } = (await phone.post('general/{fu}/core/staff/{sid}/Tasks', filter)).data;
  // Throws when no task has this name, as `find` then gives undefined.
  const { taskId } = items.find((task: PlatformTask) => task.name === name);
  const load = async (): Promise<PlatformTask> =>
    (await phone.post(`general/{fu}/core/task/${taskId}/Details`)).data;
  // The address takes a whole task, so the current one is loaded just before and the changes are
  // laid over it. With `{ done: true }` the notes go along as the platform has them at that
  // moment.
  const save = async (changes: Partial<Task>) =>
    phone.post(
      'general/{fu}/core/facility/{fid}/SaveTask',
      mapTaskToSave({ ...mapTaskDetail(await load()), ...changes }),
    );
  return { taskId, load, save };
}

/** A member's programme, as another phone sees and changes it. */
async function findProgramme() {
  const phone = await platform.takePhone('owen.price');
  const { userId } = await findContact(phone, 'Clara Jensen');
  const address = `general/{fu}/training/user/${userId}`;
  // The rows reach their own pages through NavigationService later on, so the app is opened first,
  // on a page that does not show the programme.
  openApp('conversationattachmentview', { pictureUrl: '' });
  return {
    userId,
    async load() {
      // The row about repetitions reads exercises and their steps from the answer, so both are
      // asked for.
      const whole = { showPhysicalActivities: true, showWorkloads: true };
      return (await phone.post(`${address}/GetUserTrainingProgram`, whole)).data.userTrainingProgramDetails;
    },
    // Takes the whole programme, so callers change a freshly loaded one and pass all of it back.
    save: (programme: unknown) =>
      phone.post(`${address}/SaveUserTrainingProgram`, { userTrainingProgram: programmeToSave(programme) }),
    renew: (name: string) =>
      phone.post(`general/{fu}/Training/User/${userId}/RenewUserTrainingProgram`, {
        name,
        editMode: 'Edit',
        progressionsEnabled: false,
        expirationMode: 'ByWeeks',
        expirationValue: 8,
      }),
  };
}

/** One's own settings, as a second phone has them. */
async function openSettings(name: 'settings' | 'notifications') {
  // Comes before the app is opened, so that the permission is in place from the screen's first
  // look.
  localStorage.setItem('phone:pushPermission', 'granted');
  const phone = await platform.takePhone();
  const address = `general/{fu}/Core/User/${phone.userId}`;
  openApp(name, undefined);
  await screen.findAllByRole('switch');
  return {
    // Sends just the keys in `data`, which lets one setting be saved without naming the others.
    save: (data: object) => phone.post(`${address}/SaveExtendedData`, { data }),
    load: async () => (await phone.post(`${address}/GetExtendedProfile`)).data.profile,
  };
}

const records: Record<string, () => Promise<Scene>> = {
  async 'the nickname of a contact, and their notes'() {
    const { load, update } = await openPersonalData();
    return {
      theirs: () => update({ notes: 'Allergic to latex' }),
      // The wait at the end shows that the screen, too, has taken up their notes after the save,
      // not just the platform.
      async ours() {
        fireEvent.changeText(screen.getByLabelText('Nickname'), 'Clärchen');
        await press('Save');
        await screen.findByText('Allergic to latex');
      },
      async read() {
        const { user, facilityData } = await load();
        return [user.nickName, facilityData.notes];
      },
      both: ['Clärchen', 'Allergic to latex'],
    };
  },

  async 'one consent of a contact, and another'() {
    const { colleague, userId, load } = await openPersonalData();
    const address = `core/{fu}/core/user/${userId}/SaveFacilityUserPrivacySettings`;
    return {
      theirs: () => colleague.post(address, { settings: { health: true } }),
      async ours() {
        await turn(/^News and offers/, true);
        await press('Save');
      },
      // Looks at who gave each consent as well as at which ones there are. The row thus fails when
      // our save puts another name to the colleague's consent on health, or to the one on the
      // terms that neither side touches.
      read: async () =>
        (await load()).facilityData.privacySettings.checks.map((check: Record<string, unknown>) => [
          check.key,
          check.userIdWhoDidItDisplayName,
        ]),
      both: [
        ['terms', 'Front Desk'],
        ['health', 'Owen Price'],
        ['marketing', 'Sofia Lindgren'],
      ],
    };
  },

  async 'what a contact gets by mail, and by push notice'() {
    const { colleague, userId } = await openPersonalData();
    const address = `general/{fu}/core/user/${userId}`;
    // The profile keeps these settings as the strings 'true' and 'false', not as booleans.
    const [mail, push] = ['kvc_weekly_notification_email', 'kvc_pushnotification_classes'];
    return {
      theirs: () => colleague.post(`${address}/SaveExtendedData`, { data: { [push]: 'true' } }),
      async ours() {
        await turn('Weekly summary', false);
        await press('Save');
      },
      async read() {
        const { profile } = (await colleague.post(`${address}/GetExtendedProfile`)).data;
        return [profile[mail], profile[push]];
      },
      both: ['false', 'true'],
    };
  },

  async 'one group of a contact, and another'() {
    const { load, update } = await openContact('Bergström');
    const groups = async () => (await load()).facilityData.groups as { id: number; name: string }[];
    return {
      // Groups are saved as a list of ids, and this one still has Early birds in it, while the
      // open screen still shows Cycling club. Were the screen to send its own old list without
      // Early birds, Cycling club would be back.
      async theirs() {
        const kept = (await groups()).filter(({ name }) => name !== 'Cycling club');
        await update({ groups: kept.map(({ id }) => id) });
      },
      async ours() {
        await press('Delete: Early birds');
        // Their removal has to reach the screen as well. The element is made a boolean, so that a
        // failure prints `true` and not a whole element.
        await waitFor(() => expect(!!screen.queryByText('Cycling club')).toBe(false));
      },
      read: async () => (await groups()).map(({ name }) => name),
      both: ['Back in shape after an injury', 'Likely to leave', 'In the club now'],
    };
  },

  async 'one staff member of a contact, and another'() {
    const { colleague, load, update } = await openContact('Haddad');
    const staffs = async () => (await load()).facilityData.assignedStaffs as Record<string, string>[];
    const { staffId } = colleague;
    return {
      // Sends the first staff member again beside the new one, as the list is given in full. The
      // colleague gets the same role as that one.
      async theirs() {
        const [sofia] = await staffs();
        await update({ assignedStaffs: [sofia, { staffId, roleId: sofia?.roleId }] });
      },
      // Picks the role first and then the person. The button awaited last belongs to the colleague
      // whom the other phone has added, so the screen shows both additions by then.
      async ours() {
        await press('New: Assigned staff');
        await press('Class instructor');
        await press(/^Sharma/);
        await button('Delete: Price Owen');
      },
      read: async () => (await staffs()).map(({ lastName }) => lastName),
      both: ['Lindgren', 'Price', 'Sharma'],
    };
  },

  async 'who is done of a group task, and who takes part in it'() {
    const { taskId, load, save } = await findTask('Back care in a small group');
    openApp('taskDetail', { taskId });
    // Found before the other phone saves, so the tick is made on the list as it was when the
    // screen opened.
    const tick = await screen.findByRole('checkbox', { name: 'Done: Jensen Clara' });
    return {
      // Cuts the list down to its first two members and adds a note. Our tick must then neither
      // bring back those who were dropped nor lose the note.
      async theirs() {
        const { users } = mapTaskDetail(await load());
        await save({ notes: 'Bring mats', users: users.slice(0, 2) });
      },
      // The count comes from their shortened list: two are left of eight places, though the screen
      // was opened on the longer one.
      async ours() {
        fireEvent.press(tick);
        await screen.findByText('2/8 enrolled');
      },
      async read() {
        const { notes, enrolledMembers } = await load();
        return [notes, enrolledMembers?.map(({ taskStatus }) => taskStatus)];
      },
      both: ['Bring mats', ['Done', 'ToDo']],
    };
  },

  async 'the notes of a task, and whether it is done'() {
    const { taskId, load, save } = await findTask('Induction');
    // The form is opened while the task is not yet marked as done by the other phone; saving the
    // notes from it must not undo that mark.
    openApp('editTask', { appointmentType: 'task', id: taskId });
    const notes = await screen.findByLabelText('Notes');
    return {
      theirs: () => save({ done: true }),
      async ours() {
        fireEvent.changeText(notes, 'Bad knee');
        await press('Save');
      },
      async read() {
        const task = await load();
        return [task.notes, task.taskStatus];
      },
      both: ['Bad knee', 'Done'],
    };
  },

  async 'the days of one’s own availability, and its hours'() {
    const phone = await platform.takePhone();
    const load = async () =>
      (await phone.post('general/{fu}/core/staff/{sid}/GetAvailabilityScheduling')).data.availabilities[0];
    // Takes the recurrence out of the rest, so that the other phone can send the availability back
    // whole with nothing but its starting time changed, to 9:30.
    const { id, recurrence, ...availability } = await load();
    openApp('editStaffAvailability', { staffAvailabilityId: id });
    await button('Save');
    return {
      theirs: () =>
        phone.post('general/{fu}/core/facility/{fid}/SaveStaffAvailability', {
          ...availability,
          id,
          recurrence: { ...recurrence, startHour: 9, startMinutes: 30 },
        }),
      // Saturday is ticked on a form that still has the old hours. The save has to carry the new
      // day and yet leave 9:30 standing.
      async ours() {
        fireEvent.press(await screen.findByRole('checkbox', { name: 'Saturday' }));
        await press('Save');
      },
      async read() {
        const { saturday, startHour, startMinutes } = (await load()).recurrence;
        return [saturday, startHour, startMinutes];
      },
      both: [true, 9, 30],
    };
  },

  async 'the tips of a programme, and the renewed one in its place'() {
    const { userId, load, renew } = await findProgramme();
    NavigationService.goToTrainingProgramGeneralData(userId);
    const tips = await screen.findByLabelText('Lifestyle tips');
    return {
      theirs: () => renew('Spring'),
      // The tips are typed before the screen hears of the renewal. The event makes it read again,
      // and the heading shows that the new programme has arrived; what was typed has to outlive
      // that and be saved to the new one.
      async ours() {
        fireEvent.changeText(tips, 'Sleep');
        EventAggregatorService.publishUserTrainingProgramUpdated();
        await screen.findByRole('heading', { name: 'Spring' });
        await press('Save');
      },
      async read() {
        const { name, lifestyleTips } = await load();
        return [name, lifestyleTips];
      },
      both: ['Spring', 'Sleep'],
    };
  },

  async 'the repetitions of a set, and the strategy of its exercise'() {
    const { userId, load, save } = await findProgramme();
    // Gives the second exercise of the first workout, the same one that `initialIndex: 1` opens
    // below. `press` is a part of `programme`, not a copy, so changing it changes what is saved
    // with the whole.
    const loadPress = async () => {
      const programme = await load();
      const { id: workoutSessionId, physicalActivities } = programme.workoutSessions[0];
      return { programme, workoutSessionId, press: physicalActivities[1].displayPrescibedPhysicalActivity };
    };
    const { workoutSessionId } = await loadPress();
    NavigationService.goToEditWorkoutItems({ userId, workoutSessionId, initialIndex: 1 });
    // Each set has such a field; the first belongs to `steps[0]`, which `read` looks at in the
    // end.
    const [reps] = await screen.findAllByLabelText('Reps');
    return {
      // Changes the strategy and the third set, and leaves alone the first one, which the screen
      // is about to change. The exercise is renamed here because `press` is also the helper that
      // presses buttons.
      async theirs() {
        const { programme, press: exercise } = await loadPress();
        exercise.strategy = 'PyramidalAscending';
        exercise.steps[2].properties[1].displayValue += 10;
        await save(programme);
      },
      async ours() {
        fireEvent.changeText(reps!, '9');
        await press('Save');
      },
      // The text '9' that was typed has to arrive as the number 9.
      async read() {
        const { strategy, steps } = (await loadPress()).press;
        return [strategy, steps[0].properties[0].displayValue];
      },
      both: ['PyramidalAscending', 9],
    };
  },

  async 'what one is notified of, and of whose visits'() {
    const { save, load } = await openSettings('notifications');
    const [visits, messages] = ['kvc_pushnotification_provisitstype', 'kvc_pushnotification_promessages'];
    return {
      theirs: () => save({ [visits]: 'MyContacts' }),
      // There is no Save to press here: turning the switch is enough. The text awaited is their
      // choice for visits, so the screen has taken it over by then.
      async ours() {
        await turn('Messages', false);
        await screen.findByText('My contacts');
      },
      async read() {
        const profile = await load();
        return [profile[messages], profile[visits]];
      },
      both: ['false', 'MyContacts'],
    };
  },

  async 'what the app asks, and what it shows'() {
    const { save, load } = await openSettings('settings');
    const [calendar, effort] = ['kvc_display_native_calendar_events', 'kvc_training_tracking_request_rpe'];
    return {
      theirs: () => save({ [calendar]: 'true' }),
      // Saves by the turn of the switch alone, and waits for nothing more; the polling in the test
      // covers the time until it has arrived.
      ours: () => turn(/^Ask for Rate/, false),
      async read() {
        const profile = await load();
        return [profile[effort], profile[calendar]];
      },
      both: ['false', 'true'],
    };
  },
};

beforeEach(() => {
  // The app does without this one as well: what is searched for comes by functions
  jest.spyOn(console, 'warn').mockImplementation();
  // Whoever is asked says yes
  jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((_title, _message, _action, onAction) => onAction());
});

// Their save is complete before ours begins, so the screen works from an outdated record each
// time. Both changes being there is not enough: the row also fails if the platform has any notice
// by the end.
test.each(Object.entries(records))('%s', async (_, set) => {
  const { theirs, ours, read, both } = await set();
  await theirs();
  await ours();
  await waitFor(async () => expect(await read()).toEqual(both));
  expect(platform.notices()).toEqual([]);
});

/** Who hears that the phone's owner is back. */
const followers = new Set<(state: AppStateStatus) => void>();
/**
 * Plays the phone's part: calls whoever listens for the app's state, as if it had just come to the
 * front.
 */
const takeUpApp = () => followers.forEach((follow) => follow('active'));

/**
 * Waits for a text of the other page, so that the contact's page has really been left before
 * anything changes.
 */
async function goOnToPersonalData() {
  await press('Personal data');
  await screen.findByText('Email notifications');
}

// Each row has a name, a way to leave and a way back. Leaving the app takes no step of its own,
// since the return alone is announced.
test.each<[string, () => unknown, () => void]>([
  ['the app', () => undefined, takeUpApp],
  ['a page, from another one,', goOnToPersonalData, () => NavigationService.goBack()],
])('who comes back to %s after a while sees what others have changed', async (_, leave, comeBack) => {
  // Has to stand before the app opens, or its listeners would go to the real AppState and
  // `takeUpApp` would reach nobody. Removing a listener takes it out of the set, so none is called
  // after it has unsubscribed.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, follow) => {
    followers.add(follow);
    return { remove: () => void followers.delete(follow) };
  });
  const { update } = await openContact('Haddad');
  // Makes sure that the group is on the screen first; without this, 'No groups' could come from
  // the first load.
  await button('Delete: Cycling club');
  await leave();
  await update({ groups: [], deleteAllAssignedGroups: true });
  // Puts the clock 61 seconds ahead, just over a minute, before the return. The other way round,
  // the screen would find that hardly any time had passed.
  fakeDate(new Date(Date.now() + 61_000));
  comeBack();
  await screen.findByText('No groups');
});
