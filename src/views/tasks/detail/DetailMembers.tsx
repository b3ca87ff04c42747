/*
 * Lists the members of an activity, with a heading and a row for adding somebody where it takes
 * several contacts. An activity for a single contact shows just the member's row, marked as the
 * only one.
 */
import ContactsIcon from 'lucide-react-native/icons/users';

import { AddContactRow } from '@/components/lists/AddContactRow';
import { PeopleHeading } from '@/components/lists/PeopleHeading';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { type ShownActivity, isFull } from './ShownActivity';
import { MemberRow, type MemberRowProps } from './MemberRow';

interface DetailMembersProps extends Pick<MemberRowProps, 'actions' | 'onSwipeStart' | 'onSwipeRelease'> {
  activity: ShownActivity;
  onAddContact: () => void;
}

/** Whom the activity is with. */
export function DetailMembers({ activity, onAddContact, ...row }: DetailMembersProps) {
  // With a limit of 6 and three members the count reads "3/6"; without a limit, or with 0, it is
  // plain "3".
  const { isMultiUserTask, enrolledMembers, maxNumberOfMembers } = activity;
  const full = isFull(activity);
  const count = maxNumberOfMembers
    ? `${enrolledMembers.length}/${maxNumberOfMembers}`
    : enrolledMembers.length;

  // Every row has its own boundary, so one that fails to draw leaves the others standing.
  return (
    <>
      {isMultiUserTask && (
        <PeopleHeading
          Icon={ContactsIcon}
          title={t(texts.enrolledCount, count)}
          places={getPlaces(activity)}
          isFull={full}
        />
      )}
      {isMultiUserTask && !full && <AddContactRow onPress={onAddContact} />}
      {enrolledMembers.map((member) => (
        <ErrorBoundary key={member.userId} record={member}>
          <MemberRow {...row} member={member} isOnly={!isMultiUserTask} />
        </ErrorBoundary>
      ))}
    </>
  );
}

/**
 * Being full is settled before the subtraction. With 4 of 6 taken, 2 are free and the plural text
 * is used; with 5 of 6 it is the singular.
 */
function getPlaces(activity: ShownActivity): string | undefined {
  const { enrolledMembers, maxNumberOfMembers } = activity;
  if (!maxNumberOfMembers) return undefined;
  if (isFull(activity)) return t(texts.full);
  const free = maxNumberOfMembers - enrolledMembers.length;
  return t(free > 1 ? texts.places : texts.onePlace, free);
}
