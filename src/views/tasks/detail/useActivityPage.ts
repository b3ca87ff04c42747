/*
 * Connects an open activity to its page: the hook subscribes to the record, passes on events from
 * elsewhere in the app, and returns the record with a set of actions. Changes flow through the
 * activity itself, which the page sees again through the store. A touch that can't be carried out
 * shows an error and has the activity read again.
 */
import { useEffect, useMemo } from 'react';
import { AppState } from 'react-native';

import { openContactSearch } from '@/components/searchlist/openContactSearch';
import { texts } from '@/i18n/texts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';
import { useEvents } from '@/services/useEvents';

import { isFull } from './ShownActivity';
import type { OpenActivity } from './OpenActivity';

/** What the pages of tasks and of appointments have in common: they follow the other screens, and report each touch. */
export function useActivityPage<Data>(activity: OpenActivity<Data>, isFromNotice = false) {
  const record = useStore(activity);
  // The failure is reworded for display, and the store keeps its own.
  const failure = isFromNotice ? explainAbsence(record.failure) : record.failure;
  const actions = useMemo(() => createActions(activity), [activity]);

  useEvents({
    // An update carries the item itself, so it can be followed directly; the events below that
    // merely name an id, or nothing at all, lead to a new read.
    taskUpdated: (item) => activity.concerns(item) && activity.follow(item),
    // Whatever its people have besides is another one
    taskDeleted: (item) => activity.concerns(item) && activity.follow({ ...item, users: [] }),
    taskDoneChanged: ({ taskId }) => taskId === activity.id && void activity.readAgain(),
    serviceErrored: (id) => id === activity.id && void activity.readAgain(),
    // One of its contacts may be called otherwise now
    contactDataUpdated: () => void activity.readAgain(),
    contactsFound: () => void activity.readAgain(),
    pushOpened: (id) => id === activity.id && void activity.readAgain(),
  });
  useEffect(() => {
    // Flushes on each change of the app state, and once more when the page goes away or gets
    // another activity. The method is handed over without its object, so it has to work unbound.
    const appStates = AppState.addEventListener('change', activity.flush);
    return () => {
      appStates.remove();
      activity.flush();
    };
  }, [activity]);

  return { record: { ...record, failure }, actions };
}

/** Where one works in several facilities, the notice may have come from another one. */
function explainAbsence(failure?: string): string | undefined {
  // The failure is recognised by its translated text, so this works as long as the activity fails
  // with that same text.
  const isElsewhere = RepositoryService.getLoggedUserFacilities().length > 1;
  if (failure !== t(texts.activityDeleted) || !isElsewhere) return failure;
  const facility = RepositoryService.getLoggedStaff().staff?.facilityData.name ?? '';
  return t(texts.labelled, facility, t(texts.notAvailable));
}

function createActions<Data>(activity: OpenActivity<Data>) {
  // Read at the moment of a touch: the actions are created once per activity and would otherwise
  // keep an old state.
  const getShown = () => activity.describe(activity.loaded);
  /** Unless a colleague has changed that: then the next try works. */
  const refuse = (reason: string) => {
    void activity.readAgain();
    NotificationService.showError(reason);
  };
  return {
    onRefresh: () => void activity.load(),
    onDoneChange: () => activity.toggleDone(),
    onAddContact() {
      if (isFull(getShown())) return refuse(t(texts.enrolledMembersAtMaximum));
      openContactSearch({
        onlyMine: !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
        onContactSelected(contact) {
          // Looked up on selection, because the list may have changed while the search was open.
          const isListed = getShown().enrolledMembers.some(({ userId }) => userId === contact.userId);
          if (isListed) refuse(t(texts.alreadyInList, contact.text));
          else activity.addMember(contact);
        },
      });
    },
    memberActions: {
      onContactDoneChange: (userId: string) => activity.toggleMember(userId),
      onRemoveContact(userId: string) {
        // Of two contacts one can go; the last one is refused.
        if (getShown().enrolledMembers.length > 1) activity.removeMember(userId);
        else refuse(t(texts.activityNeedsContact));
      },
      onViewContactDetail: (contactId: string) => NavigationService.goToContactDetail(contactId),
    },
  };
}
