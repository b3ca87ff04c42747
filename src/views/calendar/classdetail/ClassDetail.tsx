/*
 * Lays out the participants and then the waiting list on a collapsing page, and decides what may
 * be done with each person. Both lists go through `renderPerson`, so the rules for acting and
 * removing stand in one place. The people come straight from `occurrence`; the only state kept
 * here is whether a row is being swiped.
 */
import EnrolledIcon from 'lucide-react-native/icons/circle-check';
import WaitingIcon from 'lucide-react-native/icons/users';
import { useCallback, useState } from 'react';

import { AddContactRow } from '@/components/lists/AddContactRow';
import { PeopleHeading } from '@/components/lists/PeopleHeading';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ClassHeaderBottom, ClassHeaderTop } from './ClassHeader';
import { type ClassOccurrence, type ClassParticipant, isFull } from './classOccurrence';
import { ClassParticipantsListItem, type ParticipantActions } from './ClassParticipantsListItem';
import type { ClassPhase } from './classRules';
import { getListTitle, getPlacesText } from './classTexts';
import { CollapsingPage } from './CollapsingPage';

export interface ClassDetailProps {
  occurrence: ClassOccurrence;
  phase: ClassPhase;
  refreshing: boolean;
  actions: ParticipantActions;
  onRefresh: () => void;
  onAddParticipant: () => void;
}

/** One occurrence of a class: who has booked it, and who waits for a place. */
export function ClassDetail({
  occurrence,
  phase,
  refreshing,
  actions,
  onRefresh,
  onAddParticipant,
}: ClassDetailProps) {
  const { participants, waitingList, checkInEnabled, readOnly, liveEvent } = occurrence;
  // The page does not scroll while this is true, so a sideways swipe does not move the list as
  // well.
  const [swiping, setSwiping] = useState(false);
  // These two keep their identity across renders, so the rows get the same functions each time.
  const startSwipe = useCallback(() => setSwiping(true), []);
  const releaseSwipe = useCallback(() => setSwiping(false), []);

  const full = isFull(occurrence);
  const places = getPlacesText(occurrence);
  // With check-in enabled the phase must allow check-in; without it the class must have started. A
  // read-only class or a live event rules out both.
  const canTrack = !readOnly && !liveEvent && (checkInEnabled ? phase.canCheckIn : phase.hasStarted);

  // For somebody who waits, acting needs a free place: at 12 of 12 it is off until one is
  // unbooked. Where check-in is enabled, whoever has checked in can't be removed. The boundary for
  // each person keeps an error while drawing one row from taking the others along.
  const renderPerson = (participant: ClassParticipant) => (
    <ErrorBoundary key={participant.userId} record={participant}>
      <ClassParticipantsListItem
        participant={participant}
        checkInEnabled={checkInEnabled}
        canAct={participant.isInWaitingList ? !readOnly && !full : canTrack}
        canRemove={!readOnly && !(checkInEnabled && participant.checkedInOn)}
        actions={actions}
        onSwipeStart={startSwipe}
        onSwipeRelease={releaseSwipe}
      />
    </ErrorBoundary>
  );

  // A full class still offers to add a contact; only a read-only one doesn't. The second heading
  // is left out when nobody waits.
  return (
    <CollapsingPage
      title={occurrence.name}
      pictureUrl={occurrence.pictureUrl}
      headerTop={<ClassHeaderTop occurrence={occurrence} />}
      headerBottom={<ClassHeaderBottom occurrence={occurrence} />}
      refreshing={refreshing}
      onRefresh={onRefresh}
      scrollEnabled={!swiping}
    >
      <PeopleHeading
        Icon={EnrolledIcon}
        title={getListTitle(occurrence, phase)}
        places={places}
        isFull={full}
      />
      {!readOnly && <AddContactRow onPress={onAddParticipant} />}
      {participants.map(renderPerson)}

      {waitingList.length > 0 && <PeopleHeading Icon={WaitingIcon} title={t(texts.onWaitingList)} />}
      {waitingList.map(renderPerson)}
    </CollapsingPage>
  );
}
