/*
 * Wires the screen of one class occurrence to its shared record. The route's address picks an
 * OpenClass, whose state flows down through WhenLoaded to ClassDetail, while taps come back
 * through one memoised set of actions. Tracking, unbooking and leaving the waiting list go
 * straight to OpenClass; bookings go through the function made by classBooking, whether they start
 * in a row or in the contact search. Refusals end in NotificationService or in the sheet for
 * booking anyway.
 */
import { useMemo } from 'react';

import { useBookAnyway } from '@/components/sheets/useBookAnyway';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { openContactSearch } from '@/components/searchlist/openContactSearch';
import { texts } from '@/i18n/texts';
import { permissions, roles } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { debounceByKey } from '@/services/lists/debounceByKey';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useOpenRecord } from '@/services/records/useRecord';
import { useRunning } from '@/services/records/useRunning';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { useNow } from '@/services/useNow';
import { useStore } from '@/services/Store';

import { type BookContact, classBooking } from './classBooking';
import { ClassDetail } from './ClassDetail';
import type { ParticipantActions } from './ClassParticipantsListItem';
import { getClassPhase } from './classRules';
import { nameOf, OpenClass } from './OpenClass';

export function ClassDetailContainer({ route }: ScreenProps<MainRoutes, 'classDetail'>) {
  // The name joins id and partitionDate, so id 7 on 20240105 opens "class 7 20240105" and never
  // meets the record of the next day.
  const openClass = useOpenRecord(nameOf(route.params), () => new OpenClass(route.params));
  const record = useStore(openClass);
  const readAgain = () => void openClass.readAgain();
  useEvents({ contactDataUpdated: readAgain, contactsFound: readAgain });
  const [isBooking, whileBooking] = useRunning();
  const [bookAnywaySheet, askToBookAnyway] = useBookAnyway();

  // Must keep its identity between renders: the actions below depend on it, and through them the
  // memoised rows.
  const bookContact = useMemo(
    () =>
      classBooking(openClass, {
        whileBooking,
        onRefused: askToBookAnyway,
      }),
    [openClass, whileBooking, askToBookAnyway],
  );
  // A new set on each render would draw all rows anew and give each render its own debouncer.
  const actions = useMemo(() => participantActions(openClass, bookContact), [openClass, bookContact]);

  // Check-in opens and ends by the clock
  useNow(() => new Date().getMinutes());

  return (
    <WhenLoaded record={record}>
      {(occurrence) => (
        <>
          <ClassDetail
            occurrence={occurrence}
            phase={getClassPhase(occurrence)}
            refreshing={record.isLoading || isBooking}
            actions={actions}
            onRefresh={() => void record.reload()}
            onAddParticipant={() => chooseContact(bookContact)}
          />
          {bookAnywaySheet}
        </>
      )}
    </WhenLoaded>
  );
}

function participantActions(openClass: OpenClass, bookContact: BookContact): ParticipantActions {
  const { showFailure, showGeneralFailure } = NotificationService;
  const refuseUntracking = debounceByKey(() =>
    NotificationService.showError(t(texts.cannotCancelParticipation)),
  );
  return {
    // Tracking can fail with the text that the contact is no longer booked, so the error itself
    // goes to showFailure. Unbooking has no such case, as a contact already gone counts as done.
    onTrackClass: (userId) => void openClass.track(userId).catch(showFailure),
    // Sends nothing. The one key is shared by all rows, so quick taps on different people are
    // debounced together.
    onUntrackClass: () => refuseUntracking('notice'),
    onBookClass: (userId, name, isInWaitingList) => void bookContact({ userId, name, isInWaitingList }),
    onUnbookClass: (userId) => void openClass.unbook(userId).catch(showGeneralFailure),
    onRemoveFromWaitingList: (userId) =>
      void openClass.removeFromWaitingList(userId).catch(showGeneralFailure),
    onViewContactDetail: (contactId) => NavigationService.goToContactDetail(contactId),
  };
}

/** Those who run classes may book any contact; others the contacts that they may see. */
function chooseContact(bookContact: BookContact): void {
  const runsClasses = [roles.director, roles.fitnessDirector, roles.classInstructor].some((role) =>
    RepositoryService.loggedStaffHasRole(role),
  );
  // An instructor searches with both flags false. Somebody without these roles gets
  // checkPermission true, and onlyMine true as well unless they hold viewAllContacts.
  openContactSearch({
    onlyMine: !runsClasses && !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
    checkPermission: !runsClasses,
    onContactSelected: (contact) =>
      void bookContact({ userId: contact.userId, name: contact.text, isInWaitingList: false, contact }),
  });
}
