/*
 * Lists the running workouts in a bottom sheet, one row for each, and opens the one that is
 * pressed. The workouts come from the parent, which also holds the open flag, while the names and
 * pictures of the members are fetched here by their user ids. Rows are drawn at once and filled in
 * when the contacts arrive, so a slow or empty answer doesn't keep anybody from opening a workout.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { BottomModal } from '@/components/sheets/BottomModal';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { type Person, toPerson } from '@/services/domain/person';
import type { InProgressWorkout } from '@/services/domain/training';
import { t } from '@/services/I18nService';
import { usePart } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { openRunningWorkout } from '@/services/workouts/running/openRunningWorkout';

interface InProgressWorkoutsListBottomModalProps {
  open: boolean;
  workouts: InProgressWorkout[];
  onClose: () => void;
}

/** Who is training, for a staff member who looks after several at once. */
export function InProgressWorkoutsListBottomModal({
  open,
  workouts,
  onClose,
}: InProgressWorkoutsListBottomModalProps) {
  const choose = (workout: InProgressWorkout) => {
    // The parent's flag has to be reset here, because opening a workout doesn't touch it and the
    // sheet would still count as open afterwards.
    onClose();
    openRunningWorkout(workout);
  };
  return (
    <BottomModal
      open={open}
      title={t(workouts.length === 1 ? texts.workoutInProgress : texts.workoutsInProgress)}
      snapPoints={['70%']}
      onClose={onClose}
    >
      <Members workouts={workouts} onChoose={choose} />
    </BottomModal>
  );
}

interface MembersProps {
  workouts: InProgressWorkout[];
  onChoose: (workout: InProgressWorkout) => void;
}

/** What the phone keeps of a running workout doesn't say whose it is. */
function Members({ workouts, onChoose }: MembersProps) {
  const userIds = workouts.map(({ userId }) => userId);
  // The ids are part of the name under which the contacts are asked for: members 4 and 7 give
  // "members who train: 4,7", and a third member gives another name. An answer without data
  // becomes an empty list.
  const { data: contacts } = usePart(
    `members who train: ${userIds.join()}`,
    async () => dataOf(await RepositoryService.getContactsFromUsers(userIds)) ?? [],
  );
  return (
    <View style={styles.rows}>
      {workouts.map((workout) => {
        // Matched by user id, so the order of the answer doesn't matter. While there is no match
        // the contact is undefined and the row shows a skeleton for the name, yet it can be
        // pressed, since opening needs only the workout.
        const contact = contacts?.find(({ userId }) => userId === workout.userId);
        return (
          <Member
            key={workout.userId}
            person={contact && toPerson(contact)}
            workoutName={workout.workoutName}
            onPress={() => onChoose(workout)}
          />
        );
      })}
    </View>
  );
}

interface MemberProps {
  /** None until it is known. */
  person?: Person;
  workoutName?: string;
  onPress: () => void;
}

/**
 * The two texts stand in for missing values differently: a missing person gives a skeleton, as the
 * name may still come, while a missing or empty workout name gives the general word for a workout.
 */
const Member = ({ person, workoutName, onPress }: MemberProps) => (
  <ButtonBase style={styles.row} onPress={onPress}>
    <UserAvatar person={person} size={48} showOnlyHighDropOutRisk={false} disablePopover />
    <View style={styles.texts}>
      {person ? (
        <Typography variant="subtitlem" numberOfLines={2} style={severalLines}>
          {person.name}
        </Typography>
      ) : (
        <Skeleton height={20} />
      )}
      <Typography variant="subtitles" color="textSecondary" numberOfLines={1}>
        {workoutName || t(texts.workout)}
      </Typography>
    </View>
    <ChevronRight size={24} color={Theme.text.primary} />
  </ButtonBase>
);

const styles = StyleSheet.create({
  rows: { gap: 8, paddingVertical: 16 },
  row: {
    ...StyleSheet.flatten(LayoutStyles.inline),
    gap: 16,
    minHeight: 80,
    padding: 16,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  texts: { flex: 1, gap: 4 },
});
