import type { Cast } from './cast';
import type { Member } from './members';
import { Random, stableId } from './random';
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
  mainUserId?: string;
  /** Oldest first. */
  messages: Message[];
  /** By user id; nobody named here has anything unread. */
  unread: Record<string, number>;
}

const hour = 60 * 60_000;

/** What a member and a coach say in turn, from the beginning. */
const smallTalk = [
  'Hi! Is there a place left in the class tomorrow evening?',
  'Yes, two. Shall I book one for you?',
  'Please do. My knee feels much better by the way.',
  'Great to hear! Keep the bike easy this week, then we add some squats.',
  'Will do. How long should I warm up?',
  'Ten minutes are enough: five on the bike, five with the band.',
  'And how often per week?',
  'Three times, with a day of rest in between.',
  'I could not make it on Tuesday, sorry.',
  'No problem at all. Do you want to come on Thursday instead?',
  'Thursday at six works.',
  'It is in the calendar. See you then!',
  'Thank you 😊',
];

interface ConversationsInput {
  members: Member[];
  staff: StaffMember[];
  cast: Cast;
  now: Date;
}

export function createConversations({ members, staff, cast, now }: ConversationsInput): Conversation[] {
  const random = new Random('conversations');
  const find = (firstName: string) => {
    const person = staff.find((one) => one.firstName === firstName);
    if (!person) throw new Error(`${firstName} does not work here`);
    return person;
  };

  const talk = (coach: StaffMember, member: Member, count: number, hoursAgo: number): Conversation => {
    const id = stableId(`conversation ${coach.staffId} ${member.userId}`);
    return {
      id,
      facilityId: member.facilityId,
      channel: 'Coach',
      type: 'OneToOne',
      title: '',
      userIds: [member.userId, coach.userId],
      mainUserId: member.userId,
      messages: Array.from({ length: count }, (_, index): Message => ({
        id: stableId(`message ${id} ${index}`),
        text: smallTalk[index % smallTalk.length],
        attachments: [],
        sentOn: new Date(now.getTime() - (hoursAgo + (count - 1 - index) * 5) * hour),
        authorId: index % 2 === 0 ? member.userId : coach.userId,
        type: 'Default',
      })),
      unread: {},
    };
  };

  const [sofia, owen, aylin] = ['Sofia', 'Owen', 'Aylin'].map(find);
  const withClara = talk(sofia, cast.clara, 13, 0.2);
  withClara.unread[sofia.userId] = 2;
  // More than one page of messages, and a picture among them.
  const withAnna = talk(sofia, cast.anna, 57, 3);
  withAnna.messages[withAnna.messages.length - 2].attachments = [
    {
      type: 'image',
      url: '/platform/pictures/activity/new-shoes.png',
      previewUrl: '/platform/pictures/activity/new-shoes.png',
      width: 640,
      height: 360,
      size: 24_000,
    },
  ];
  const shared = talk(sofia, cast.marcus, 5, 30);
  shared.type = 'Group';
  shared.userIds.push(owen.userId);

  const withAccount = members.filter((member) => member.username && member.status === 'Member');
  const others = random.sample(withAccount, 34);
  return [
    withClara,
    withAnna,
    shared,
    ...others.slice(0, 24).map((member, index) => talk(sofia, member, random.between(1, 13), 8 + index * 17)),
    talk(owen, cast.grace, 8, 5),
    ...others.slice(24, 30).map((member, index) => talk(owen, member, random.between(1, 9), 12 + index * 23)),
    ...others.slice(30).map((member, index) => talk(aylin, member, random.between(1, 5), 20 + index * 11)),
  ];
}
