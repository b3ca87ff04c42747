/*
 * Loads a member's programme into a form and saves the fields that were changed in it. The
 * container holds the record and shows an empty list where there is no programme; `Form` keeps a
 * draft on top of the record and hands values and handlers to the view. A save applies only the
 * changes, both to the record held here and to the programme that `changeProgramme` passes in, so
 * what others have changed in the meantime survives.
 */
import { View } from 'react-native';

import { EmptyList } from '@/components/lists/EmptyList';
import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { PlatformError } from '@/services/PlatformError';
import type { RecordView } from '@/services/records/OpenRecord';
import { useDraft } from '@/services/records/useDraft';
import { PAGE_AGE_MS, usePart, useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { changeProgramme } from '@/services/workouts/changeProgramme';

import { canViewProgrammes } from '../../canViewProgrammes';
import { getGoalOptions } from '../../goals';
import { readGeneralData, writeGeneralData } from './generalData';
import { TrainingProgramGeneralData } from './TrainingProgramGeneralData';

/**
 * A member may have no programme: the wrapper tells this loaded answer from a record that is not
 * loaded yet.
 */
interface Prescribed {
  programme?: TrainingProgram;
}

/**
 * The right to view is checked first, so that a user without it sets off no request.
 */
async function loadProgramme(userId: string): Promise<Prescribed> {
  if (!canViewProgrammes()) throw new PlatformError();
  const answer = await RepositoryService.getUserTrainingProgramMapped(userId, false, false, false);
  return { programme: requireData(answer).trainingProgram };
}

const loadGoals = async () =>
  getGoalOptions(requireData(await RepositoryService.getTrainingPlansSearchFilters()));

/** The general data of a member's programme: read by all who see it, changed by those who manage it. */
export function TrainingProgramGeneralDataContainer({
  route,
}: ScreenProps<MainRoutes, 'trainingprogramgeneraldata'>) {
  const { userId } = route.params;
  // The key contains the user, so that two members never share a record.
  const record = useRecord(
    `general data of the programme of ${userId}`,
    () => loadProgramme(userId),
    PAGE_AGE_MS,
  );
  // What a save has brought about, such as the day on which the programme ends
  useEvents({ userTrainingProgramUpdated: () => void record.readAgain() });
  const header = <Header title={t(texts.prescribedProgramme)} showBackButton />;
  return (
    <WhenLoaded record={record} header={header}>
      {({ programme }) =>
        programme ? (
          <Form userId={userId} programme={programme} record={record} />
        ) : (
          <View>
            {header}
            <EmptyList text={t(texts.noTrainingProgramme)} />
          </View>
        )
      }
    </WhenLoaded>
  );
}

interface FormProps {
  userId: string;
  programme: TrainingProgram;
  record: RecordView<Prescribed>;
}

function Form({ userId, programme, record }: FormProps) {
  // The key names no member, as the goals are the same for all of them. The form does not wait for
  // them: `goals.data` goes to the view as it is.
  const goals = usePart('goals of programmes', loadGoals);
  // Decides both whether leaving the page saves and whether there is a Save button at all. The
  // draft itself can be changed without this right.
  const canSave = PermissionsUtils.userCanManageContactTrainingProgram();
  const { fields, hasChanges, isSaving, change, save } = useDraft(
    readGeneralData(programme),
    (_, changes) => {
      // Also into another one, which a colleague has assigned meanwhile
      const write = (latest: TrainingProgram) => writeGeneralData(latest, changes);
      // The first function changes the record held here and leaves a missing programme missing;
      // the second sends the change. Both go through `write`, so they cannot differ in what they
      // change.
      return record.attempt(
        ({ programme: latest }) => ({ programme: latest && write(latest) }),
        async () => void (await changeProgramme(userId, write)),
      );
    },
    { savesOnLeaving: canSave },
  );

  // Without `onSave` the view offers no Save button. That is so while nothing has changed or where
  // the right is missing; `isSaving` keeps the handler in place during a save, whatever
  // `hasChanges` says by then.
  return (
    <TrainingProgramGeneralData
      programme={programme}
      goals={goals.data}
      fields={fields}
      isSaving={isSaving}
      onChange={change}
      onSave={canSave && (hasChanges || isSaving) ? () => void save() : undefined}
    />
  );
}
