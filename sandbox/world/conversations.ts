/*
 * Builds the chat histories of the sandbox world: a coach with one member, a member with two of
 * the staff, and staff among themselves. `talk` makes a conversation and has `createMessages` fill
 * it backwards from its last message; some results are then changed in place before the list is
 * returned. One Random runs through the whole build, so an extra or moved `talk` shifts the draws
 * of those after it. Times count back from `now`.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import type { Cast } from './cast';
import type { Member } from './members';
import { Random, stableId } from './random';
import { smallTalk } from './smallTalk';
import type { StaffMember } from './staff';

export interface Attachment {
  type: string;
  url: string;
  previewUrl: string;
  width: number;
  height: number;
  size: number;
}

export interface Message {
  id: string;
  text: string;
  attachments: Attachment[];
  sentOn: Date;
  authorId: string;
  type: 'Default' | 'JoinConversation' | 'LeftConversation';
}

export interface Conversation {
  id: string;
  facilityId: string;
  channel: string;
  type: 'OneToOne' | 'Group';
  title: string;
  /** Staff and members alike. */
  userIds: string[];
  /**
   * The member in a coach's talk, kept when it becomes a group; absent from talks among staff.
   */
  mainUserId?: string;
  /** Oldest first. */
  messages: Message[];
  /** By user id; nobody named here has anything unread. */
  unread: Record<string, number>;
}

const minute = 60_000;
const hour = 60 * minute;

const photo = (name: string): Attachment => ({
  type: 'image',
  url: `/platform/pictures/plan/${name}.png`,
  previewUrl: `/platform/pictures/plan/${name}.png`,
  width: 480,
  height: 320,
  size: 24_000,
});

interface ConversationsInput {
  members: Member[];
  staff: StaffMember[];
  cast: Cast;
  /** Has changed to another facility: nobody here can write to them any more. */
  formerMember: Member;
  now: Date;
}

export function createConversations(input: ConversationsInput): Conversation[] {
  const { members, staff, cast, formerMember, now } = input;
  const random = new Random('conversations');
  // Stops the build when nobody has the name; of several people with one first name, the first in
  // `staff` is taken.
  const find = (firstName: string) => {
    const person = staff.find((one) => one.firstName === firstName);
    if (!person) throw new Error(`${firstName} does not work here`);
    return person;
  };

  // Coach and member alone make the id, so a second talk of the same pair would repeat the
  // conversation and message ids. `userIds` is a new array per call and can be pushed to later.
  const talk = (coach: StaffMember, member: Member, count: number, hoursAgo: number): Conversation => {
    const id = stableId(`conversation ${coach.staffId} ${member.userId}`);
    return {
      id,
      facilityId: coach.facilityId,
      channel: 'Coach',
      type: 'OneToOne',
      title: '',
      userIds: [member.userId, coach.userId],
      mainUserId: member.userId,
      messages: createMessages(
        id,
        [member.userId, coach.userId],
        count,
        now.getTime() - hoursAgo * hour,
        random,
      ),
      unread: {},
    };
  };
  // Keeps only facility, channel and the empty `unread` of a talk without messages; Clara is there
  // because `talk` needs a member. Authors start with the second person: of four people, the
  // second, third and fourth speak, 0, 7 and 14 minutes after the start; of three, the last line
  // falls to the first person.
  const amongStaff = (title: string, people: StaffMember[], hoursAgo: number): Conversation => ({
    ...talk(knownRows(people)[0], cast.clara, 0, 0),
    id: stableId(`conversation ${title} ${people.length}`),
    type: 'Group',
    title,
    userIds: people.map(({ userId }) => userId),
    mainUserId: undefined,
    messages: [
      'Who can take the desk on Sunday?',
      'I can, until two.',
      'Thanks! I will come at two then.',
    ].map((text, index) => ({
      id: stableId(`message ${title} ${people.length} ${index}`),
      text,
      attachments: [],
      sentOn: new Date(now.getTime() - hoursAgo * hour + index * 7 * minute),
      authorId: people[(index + 1) % people.length]!.userId,
      type: 'Default',
    })),
  });

  const [sofia, owen, aylin, chidi] = knownRows(['Sofia', 'Owen', 'Aylin', 'Chidi'].map(find));
  // 0.2 hours are 12 minutes, so these messages end before the ones appended from 9 and 8 minutes
  // ago, and the list stays oldest first.
  const withClara = talk(sofia, cast.clara, 14, 0.2);
  for (const [minutesAgo, text] of [
    [9, 'One more thing: can I come a little earlier tomorrow?'],
    [8, 'Half past five?'],
  ] as const) {
    withClara.messages.push({
      id: stableId(`message ${withClara.id} unread ${minutesAgo}`),
      text,
      attachments: [],
      sentOn: new Date(now.getTime() - minutesAgo * minute),
      authorId: cast.clara.userId,
      type: 'Default',
    });
  }
  // Has to match the number of messages just pushed.
  withClara.unread[sofia.userId] = 2;
  // More than one page of messages, and pictures among them.
  const withAnna = talk(sofia, cast.anna, 57, 3);
  for (const [fromEnd, name] of [
    [2, 'My-new-shoes'],
    [9, 'Back-care'],
    [24, 'Sunday-run'],
  ] as const) {
    // Counted from the end, so the talk needs at least 24 messages; with 57, the pictures land at
    // index 55, 48 and 33.
    Object.assign(withAnna.messages.at(-fromEnd)!, {
      text: '',
      attachments: [photo(name)],
    });
  }
  const shared = talk(sofia, cast.marcus, 5, 30);
  shared.type = 'Group';
  shared.userIds.push(owen.userId);

  const withAccount = members.filter((member) => member.username && member.status === 'Member');
  // Shared out below without overlap: 24 to Sofia, 6 to Owen, 4 to Aylin. `helped` leaves all of
  // them out, or Owen could have two talks with one member under the same id.
  const others = random.sample(withAccount, 34);
  const sofias = others
    .slice(0, 24)
    .map((member, index) => talk(sofia, member, random.between(1, 13), 8 + index * 17));
  // Unread for Sofia only where the member had the last word. These eight are the latest of the
  // 24, from 8 to 127 hours ago.
  for (const { messages, mainUserId, unread } of sofias.slice(0, 8)) {
    if (messages.at(-1)?.authorId === mainUserId) unread[sofia.userId] = 1;
  }
  // She has helped out there, and may leave again
  const helped = withAccount
    .filter((member) => !others.includes(member) && member.assignedStaffs[0]?.staffId === owen.staffId)
    .slice(0, 3)
    .map((member, index) => talk(owen, member, 5, 28 + index * 9));
  for (const conversation of helped) {
    conversation.type = 'Group';
    conversation.userIds.push(sofia.userId);
  }
  // Not in order of time: Leon's talk ended 90 hours ago and comes before one that ended 8 hours
  // ago.
  return [
    withClara,
    withAnna,
    shared,
    // Years of it.
    talk(sofia, cast.daniel, 500, 6),
    amongStaff('Riverside team', [sofia, owen, aylin, chidi], 26),
    amongStaff('', [sofia, owen, aylin], 50),
    // Without a coach, and without being a member here any more.
    talk(sofia, cast.leon, 4, 90),
    talk(sofia, formerMember, 6, 120),
    ...sofias,
    ...helped,
    talk(owen, cast.grace, 8, 5),
    ...others.slice(24, 30).map((member, index) => talk(owen, member, random.between(1, 9), 12 + index * 23)),
    ...others.slice(30).map((member, index) => talk(aylin, member, random.between(1, 5), 20 + index * 11)),
  ];
}

/** Talk after talk with days between; the last word was spoken at `endsAt`. */
function createMessages(
  conversationId: string,
  [memberId, coachId]: [string, string],
  count: number,
  endsAt: number,
  random: Random,
): Message[] {
  // Collected newest first, since `endsAt` fixes the last message, and turned round at the end.
  // The number in a message id thus counts back from the newest, which has 0.
  const messages: Message[] = [];
  let time = endsAt;
  let talkIndex = random.between(0, smallTalk.length - 1);
  while (messages.length < count) {
    const lines = smallTalk[talkIndex % smallTalk.length]!;
    // The copy keeps `reverse` from turning the shared `smallTalk` round in place. Cutting after
    // the reversal drops the opening of the oldest talk: with a count of 5 and talks of four
    // lines, the newer gives all four and the older just its last.
    for (const { text, isStaffs } of [...lines].reverse().slice(0, count - messages.length)) {
      messages.push({
        id: stableId(`message ${conversationId} ${messages.length}`),
        text,
        attachments: [],
        sentOn: new Date(time),
        authorId: isStaffs ? coachId : memberId,
        type: 'Default',
      });
      time -= random.between(1, 12) * minute;
    }
    talkIndex += 1;
    time -= random.between(20, 90) * hour;
  }
  return messages.reverse();
}
