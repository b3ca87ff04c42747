import EnrolledIcon from 'lucide-react-native/icons/circle-check';
import PlusIcon from 'lucide-react-native/icons/plus';
import WaitingIcon from 'lucide-react-native/icons/users';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { Tag } from '@/components/status/Tag';
import { colorOn } from '@/components/theme/color';
import { Colors } from '@/components/theme/Colors';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { I18nService } from '@/services/I18nService';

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

const faded = colorOn(Theme.background.default, Theme.text.primary, 0.5);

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
  const [swiping, setSwiping] = useState(false);
  const startSwipe = useCallback(() => setSwiping(true), []);
  const releaseSwipe = useCallback(() => setSwiping(false), []);

  const full = isFull(occurrence);
  const places = getPlacesText(occurrence);
  const canTrack = !readOnly && !liveEvent && (checkInEnabled ? phase.canCheckIn : phase.hasStarted);

  const renderPerson = (person: ClassParticipant) => (
    <ErrorBoundary key={person.userId} record={person}>
      <ClassParticipantsListItem
        person={person}
        checkInEnabled={checkInEnabled}
        canAct={person.isInWaitingList ? !readOnly && !full : canTrack}
        canRemove={!readOnly && !(checkInEnabled && person.checkedInOn)}
        actions={actions}
        onSwipeStart={startSwipe}
        onSwipeRelease={releaseSwipe}
      />
    </ErrorBoundary>
  );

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
      <View style={styles.listHeader}>
        <EnrolledIcon size={24} color={faded} />
        <Typography role="heading" variant="subtitlem" style={LayoutStyles.fullflex}>
          {getListTitle(occurrence, phase)}
        </Typography>
        {!!places && <Tag text={places} color={full ? 'error' : 'primary'} />}
      </View>

      {!readOnly && (
        <Pressable
          role="button"
          onPress={onAddParticipant}
          style={({ pressed }) => [CommonStyles.addButtonContainer, styles.addRow, pressed && styles.pressed]}
        >
          <View style={[CommonStyles.addButton, styles.plus]}>
            <PlusIcon size={24} color={Theme.text.primary} />
          </View>
          <Typography variant="subtitlem">{I18nService.t('S77')}</Typography>
        </Pressable>
      )}

      {participants.map(renderPerson)}

      {waitingList.length > 0 && (
        <View style={styles.listHeader}>
          <WaitingIcon size={24} color={faded} />
          <Typography role="heading" variant="subtitlem" style={LayoutStyles.fullflex}>
            {I18nService.t('S75')}
          </Typography>
        </View>
      )}
      {waitingList.map(renderPerson)}
    </CollapsingPage>
  );
}

const styles = StyleSheet.create({
  listHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 60,
    paddingHorizontal: 16,
    backgroundColor: Colors.backgroundLight,
  },
  addRow: { paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: Colors.listItemSeparator },
  /** Its text stands over the names below. */
  plus: { marginRight: 14 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
});
