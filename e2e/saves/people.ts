/*
 * Changes contacts, conversations, messages and the pages under the profile, and counts what each
 * save adds or takes away. Four entries wait for the same `Update` request and differ only in the
 * marks they tap and count, those of staff or those of groups. Forms for availabilities stay open
 * after a failure, so their entries leave them before the next turn begins. A new group is the one
 * case here in which a colleague changes the record meanwhile, and that change moves the count as
 * well.
 */
import type { Locator } from '@playwright/test';

import { expect, type Page } from '../app';
import { openChat, writeMessage } from '../openChat';
import { openContact as findContact } from '../openContact';
import { button, remove, switchedOn, type Save } from './Save';

/**
 * A part of the name is enough, as in "Anna B", because a string matches anywhere in a button's
 * name. The button for new staff is the sign that the contact's page is there.
 */
const openContact = (name: string) => async (page: Page) => {
  await button(page, name).click();
  await expect(button(page, 'New: Assigned staff')).toBeVisible();
};
/** Removes the last of them. The marks stand on the people and groups of the contact. */
const unassign = async (page: Page, marks: Locator) => {
  // The tap only brings up a question. Its "Delete" is looked for inside the dialog, since the
  // marks on the page have names with "Delete" in them, too.
  await marks.last().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
};
/**
 * Marks of staff and of groups both begin with "Delete: ", so only the names tell them apart.
 * Somebody who is missing from this list is not counted.
 */
const assignedStaff = (page: Page) =>
  page.getByRole('button', { name: /^Delete: (Lindgren|Marchand|Costa|Demir|Eze|Sharma)/ });
const assignedGroups = (page: Page) =>
  page.getByRole('button', { name: /^Delete: (Early birds|Cycling club|Back in shape)/ });
const cyclingClub = 102;
/** What the platform has: neither on its way nor failed. */
const ownMessages = (page: Page) =>
  page
    .getByRole('listitem')
    .filter({ hasText: 'Turn ' })
    .filter({ hasNot: page.getByRole('progressbar') })
    .filter({ hasNot: page.getByRole('button', { name: 'An error occurred.' }) });
const openOwnPage = async (page: Page, name: string) => {
  // Stored before the first tap, so that it is there by the time either page opens.
  await page.evaluate(() => localStorage.setItem('phone:pushPermission', 'granted'));
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, name).click();
};
const openAvailabilities = async (page: Page) => {
  await openOwnPage(page, 'Settings');
  await expect(button(page, 'New availability')).toBeVisible();
};
/**
 * Matches neither "New availability" nor "Delete availability", as "available" is not a part of
 * that word.
 */
const availabilities = (page: Page) => page.getByRole('button', { name: /available/i });
/** The form stays open with what was typed. Where only the answer was lost, it finds out and closes. */
const leaveFailedForm = async (page: Page, turn: number) => {
  if (turn >= 2) return;
  // Waits until the form can be saved again, which means that the failed attempt is over, and only
  // then goes back.
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();
  await button(page, 'Back').click();
};
/**
 * `nth` counts from 0, so at least sixteen conversations have to be there. Counting earlier would
 * give a number that still grows while rows arrive.
 */
const openConversations = async (page: Page) => {
  await page.getByRole('tab', { name: 'Messages' }).last().click();
  // They come row by row
  await expect(page.getByTestId('conversation').nth(15)).toBeAttached();
};
/**
 * The button offers to mark as read, so it stands on the unread ones: reading takes one away,
 * marking as unread adds one.
 */
const unreadConversations = (page: Page) => page.getByRole('button', { name: /^Read: / });
/** Without those among staff, which have nobody to ask for a coach, and the one with a member whose coach she is. */
const helpedConversations = (page: Page) =>
  page.getByRole('button', { name: /^Leave: (?!Riverside|Price|Demir|O’Neill)/ });

/** Contacts, messages and one’s own page. */
export const peopleSaves: Record<string, Save> = {
  'the removal of an assigned staff member': {
    request: /\/Update\?/,
    open: openContact('Anna B'),
    act: (page) => unassign(page, assignedStaff(page)),
    counted: assignedStaff,
    change: -1,
  },
  'a new assigned staff member': {
    request: /\/Update\?/,
    open: openContact('Marcus O'),
    async act(page, turn) {
      await button(page, 'New: Assigned staff').click();
      // First the role, then the person. From turn 3 on both are others, because the first person
      // is assigned by then.
      await button(page, turn < 3 ? 'Class instructor' : 'Fitness instructor').click();
      await button(page, turn < 3 ? /^Sharma/ : /^Demir/).click();
      // Where only the answer was lost, the screen finds out and closes
      if (turn !== 2) await button(page, 'Back').click();
    },
    counted: assignedStaff,
    change: 1,
  },
  'the removal of a group': {
    request: /\/Update\?/,
    open: openContact('Anna B'),
    act: (page) => unassign(page, assignedGroups(page)),
    counted: assignedGroups,
    change: -1,
  },
  'a new group': {
    request: /\/Update\?/,
    async open(page) {
      await findContact(page, 'Haddad Noor');
      await expect(button(page, 'New: Assigned staff')).toBeVisible();
    },
    async act(page, turn) {
      await button(page, 'New: Assigned groups').click();
      await button(page, turn < 3 ? 'Early birds' : 'Back in shape').click();
    },
    counted: assignedGroups,
    change: 1,
    /** Takes the contact out of the cycling club, and puts them back the next time: neither looks like the change itself. */
    async meanwhile(colleague, sent) {
      // Keeps what follows "/platform/": from "/platform/a/b/Update" it takes "a/b/Update", and
      // asks "a/b/Details" for the groups as they are now.
      const [, path = ''] = new URL(sent.url()).pathname.split('/platform/');
      const { data } = await colleague.post(path.replace('Update', 'Details'));
      const groups: { id: number }[] = data.facilityData.groups;
      const others = groups.filter(({ id }) => id !== cyclingClub);
      // Equal lengths mean that the filter found no cycling club to take out. With groups 7 and
      // 102, only 7 is sent and the result is -1; the next time 7 and 102 are sent and it is 1.
      // The club is among the groups counted, so the number has to tell of it.
      const isAdded = others.length === groups.length;
      const ids = others.map(({ id }) => id);
      await colleague.post(path, {
        groups: isAdded ? [...ids, cyclingClub] : ids,
        deleteAllAssignedGroups: true,
      });
      return isAdded ? 1 : -1;
    },
  },
  'a conversation marked as read': {
    request: /MarkAsRead/,
    open: openConversations,
    act: (page) => unreadConversations(page).last().press('Enter'),
    counted: unreadConversations,
    change: -1,
    waits: true,
  },
  'a conversation marked as unread': {
    request: /MarkAsUnread/,
    open: openConversations,
    // `remove` just presses Enter on the first button that matches; nothing is deleted here.
    act: (page) => remove(page, /^Unread: /),
    counted: unreadConversations,
    change: 1,
    waits: true,
  },
  'a conversation that is left': {
    request: /conversations\/Leave/,
    open: openConversations,
    async act(page) {
      await helpedConversations(page).first().press('Enter');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Leave' }).click();
    },
    counted: helpedConversations,
    change: -1,
  },
  'a message': {
    request: /CreateMessage/,
    open: (page) => openChat(page, 'Bergström'),
    // `ownMessages` finds its messages by the word "Turn " in them, so the text has to keep it.
    act: (page, turn) => writeMessage(page, `Turn ${turn}`),
    counted: ownMessages,
    change: 1,
    waits: true,
  },
  'a switch of the notifications': {
    request: /SaveExtendedData/,
    async open(page) {
      await openOwnPage(page, 'Notifications');
      await expect(page.getByRole('switch').first()).toBeVisible();
    },
    // Once off, the switch no longer matches, and the next turn takes the last of those that are
    // still on.
    act: (page) => switchedOn(page).last().click(),
    counted: switchedOn,
    change: -1,
  },
  'a new availability': {
    request: /SaveStaffAvailability/,
    open: openAvailabilities,
    async act(page, turn) {
      await button(page, 'New availability').click();
      await button(page, 'Save').click();
      await leaveFailedForm(page, turn);
    },
    counted: availabilities,
    change: 1,
    waits: true,
  },
  'the deletion of an availability': {
    request: /staffavailability\/[^/]+\/Delete/,
    open: openAvailabilities,
    async act(page, turn) {
      await availabilities(page).last().click();
      await button(page, 'Delete availability').click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
      await leaveFailedForm(page, turn);
    },
    counted: availabilities,
    change: -1,
    waits: true,
  },
};
