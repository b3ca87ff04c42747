/*
 * Checks under which name, picture and marks a conversation is listed, and who is offered to leave
 * it. Small builders turn a line of first names into a conversation, all against the same known
 * people. The rows compare with toMatchObject, so each one checks just the fields it spells out.
 */
import type { Conversation } from '@/services/domain/messaging';

import { getConversationInfo } from './conversationInfo';

const person = (firstName: string) => ({ id: firstName, firstName, lastName: 'Li', pictureUrl: 'own' });
/**
 * Carries no names, so a name has to come from the conversation's own user, while 'facility'
 * against 'own' tells which picture has won.
 */
const contact = (userId: string) => ({ facilityUserId: '', userId, facilityUserPictureUrl: 'facility' });
/**
 * Ann has a last name here but no first name, so "Ng Ann" proves that the two sources are mixed
 * field by field. Eve is in neither list and therefore passes for a contact, as whoever is not on
 * the staff does.
 */
const people = {
  ownId: 'Me',
  contacts: [{ ...contact('Ann'), lastName: 'Ng', dorLevel: 'High' as const, isNew: true }, contact('Ben')],
  staffs: ['Me', 'Sam', 'Tim'].map((userId) => ({ staffId: userId, userId })),
};
const talk = (names: string, rest: Partial<Conversation> = {}): Conversation => ({
  id: '1',
  type: 'OneToOne',
  users: names.split(' ').map(person),
  ...rest,
});
const group = { type: 'Group' } as const;
const about = (mainUserId: string) => ({ extData: { mainUserId } });

test.each<[string, Conversation, object]>([
  [
    'the member, as the facility knows them',
    talk('Me Ann', about('Ann')),
    {
      mainUserId: 'Ann',
      person: { name: 'Ng Ann', pictureUrl: 'facility', dropOutRisk: 'High', isNew: true },
    },
  ],
  [
    'the member of a group',
    talk('Me Ben Sam', { ...group, ...about('Ben'), title: 'Us' }),
    { person: { name: 'Li Ben' } },
  ],
  [
    'a member whom the facility does not know',
    talk('Me Eve', about('Eve')),
    { person: { name: 'Li Eve', pictureUrl: 'own' } },
  ],
  ['a group by its name', talk('Me Sam Tim', { ...group, title: 'Desk' }), { person: { name: 'Desk' } }],
  ['a group without a name by the others', talk('Sam Me Tim', group), { person: { name: 'Li Sam, Li Tim' } }],
  ['the contact rather than a colleague', talk('Sam Me Eve'), { person: { name: 'Li Eve' } }],
  ['a colleague rather than oneself', talk('Me Sam', about('Gone')), { person: { name: 'Li Sam' } }],
  [
    'what the platform calls it, where nobody else is',
    talk('Me', { title: 'Notes' }),
    { person: { name: 'Notes' } },
  ],
])('a conversation is shown as %s', (_, conversation, expected) => {
  expect(getConversationInfo(conversation, people)).toMatchObject(expected);
});

test('a conversation about a member can be left by whoever takes part in one of three or more', () => {
  const canLeave = (names: string) =>
    getConversationInfo(talk(names, { ...group, ...about('Ann') }), people).showLeaveConversation;
  // In turn: two people are too few, three with oneself and Ann will do, then oneself is missing,
  // then Ann is.
  expect(['Me Ann', 'Me Ann Sam', 'Ann Sam Tim', 'Me Sam Tim'].map(canLeave)).toEqual([
    false,
    true,
    false,
    false,
  ]);
});
