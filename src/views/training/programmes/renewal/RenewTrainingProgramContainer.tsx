/*
 * Renews a member's programme and then saves their expertise, as two separate steps of one draft.
 * The container loads both and reads them again on update events or after a failure; `Renewal`
 * keeps what has to outlast a failed try. On submit, `replace` may first ask for consent, then the
 * draft is saved, and only if all of it succeeds does the page close. A new try skips the renewal
 * if that has already been done.
 */
import { useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { AnalyticsService, TrackingAssignProgramType } from '@/services/AnalyticsService';
import { biometricTypes } from '@/services/domain/biometrics';
import { biometricExpertiseLevels, trainingProgramExpirationModeTypes } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { type NewProgramme, replaceProgramme } from '@/services/workouts/changeProgramme';
import { findMeasurables, type Measurable, measurementSaver } from '@/services/workouts/measurements';

import { canViewProgrammes } from '../canViewProgrammes';
import type { ProgrammeSettingsFields } from '../ProgrammeSettings';
import { RenewTrainingProgram } from './RenewTrainingProgram';

/**
 * Both are required: `loadRenewable` fails if one is missing, so the form need not deal with gaps.
 */
interface Renewable {
  programme: TrainingProgram;
  expertise: Measurable;
}

async function loadRenewable(userId: string): Promise<Renewable> {
  if (!canViewProgrammes()) throw new PlatformError();
  // The two requests do not depend on each other and run side by side.
  const [prescribed, descriptors] = await Promise.all([
    RepositoryService.getUserTrainingProgramMapped(userId, false, false, false),
    RepositoryService.getMeasurementsDescriptorList(userId),
  ]);
  const programme = requireData(prescribed).trainingProgram;
  const [expertise] = findMeasurables(requireData(descriptors), biometricTypes.trainingExpertise);
  if (!programme || !expertise) throw new PlatformError();
  return { programme, expertise };
}

/**
 * Turns `readOnly` round into the form's `canMemberEdit`. It serves the form, the renewal and the
 * comparison afterwards, so all three see the settings alike.
 */
const readSettings = ({ readOnly, progressionsEnabled }: TrainingProgram): ProgrammeSettingsFields => ({
  canMemberEdit: !readOnly,
  progressionsEnabled,
});

/** All that wasn't changed stays as it is by now: a colleague may have changed it since the form was opened. */
function renewalOf(
  userId: string,
  latest: TrainingProgram,
  changes: Partial<ProgrammeSettingsFields>,
): NewProgramme {
  // Without a validity period the renewal is sent as 0 weeks; otherwise type and value stay as
  // they were.
  const { type = trainingProgramExpirationModeTypes.byWeeks, value = 0 } = latest.validityPeriod ?? {};
  const { name } = latest;
  // Changes come last and win. If a colleague has locked the programme and only progressions were
  // switched here, both end up in the renewal.
  const settings = { ...readSettings(latest), ...changes };
  return {
    send: async () =>
      requireData(
        await RepositoryService.renewUserTrainingProgram({
          userId,
          name,
          readOnly: !settings.canMemberEdit,
          progressionsEnabled: settings.progressionsEnabled,
          expirationMode: type,
          expirationValue: value,
        }),
      ),
    // Tells whether a programme is the result of this renewal: same name, and settings equal to
    // the ones sent.
    isThere: (programme) => programme.name === name && isEqual(readSettings(programme), settings),
  };
}

/** A member goes on with their programme: from today on, and for as long as before. */
export function RenewTrainingProgramContainer({ route }: ScreenProps<MainRoutes, 'renewtrainingprogram'>) {
  const { userId } = route.params;
  const record = useRecord(`renewal of the programme of ${userId}`, () => loadRenewable(userId), PAGE_AGE_MS);
  useEvents({ userTrainingProgramUpdated: () => void record.readAgain() });
  return (
    <WhenLoaded record={record} header={<Header title={t(texts.renew)} showBackButton />}>
      {(renewable) => (
        <Renewal
          {...renewable}
          userId={userId}
          routeKey={route.key}
          onFailed={() => void record.readAgain()}
        />
      )}
    </WhenLoaded>
  );
}

interface RenewalProps extends Renewable {
  userId: string;
  routeKey: string;
  /** A colleague may have assigned another programme. */
  onFailed: () => void;
}

function Renewal({ userId, routeKey, programme, expertise, onFailed }: RenewalProps) {
  // Made once and kept, as it has to remember between tries which programme the user started from.
  // A fresh one on each render would take a colleague's programme for the first.
  const [replace] = useState(() => replaceProgramme(userId, programme.id));
  /** Then only the expertise can be missing: a second try does nothing else. */
  const [isRenewed, setIsRenewed] = useState(false);
  // Stays `undefined` if the member has no expertise yet; otherwise the type is looked up as the
  // number that the levels use.
  const formerLevel = programme.expertiseLevel && biometricExpertiseLevels[programme.expertiseLevel.type];
  const former = { level: formerLevel as number | undefined, ...readSettings(programme) };

  // Kept across renders, too, so that a level whose answer got lost is not forgotten at the next
  // try.
  const [saveLevel] = useState(() => measurementSaver(userId, expertise));

  // The first argument holds all fields, the second only the changed ones. `level` is taken out of
  // the latter because it is no programme setting and would upset the comparison in `isThere`.
  const { fields, isSaving, change, save } = useDraft(
    former,
    async ({ level }, { level: _, ...settings }) => {
      if (!isRenewed) {
        // `latest` is the programme as `replace` has found it; the one shown is used where it
        // passes none.
        await replace((latest = programme) => renewalOf(userId, latest, settings));
        // Has to come before the level is saved: if that fails, the next try must not renew again.
        setIsRenewed(true);
        AnalyticsService.trackAssignProgram(TrackingAssignProgramType.Renew);
      }
      // Gets the former level as well, so that an unchanged one need not be sent.
      await saveLevel(level, former.level);
    },
    { asksOnLeaving: false },
  );

  async function submit() {
    // Without consent nothing is sent and the draft stays as it is.
    if (!(await replace.confirm())) return;
    // After a failure the record is read again, so that a programme assigned by a colleague shows
    // before the next try.
    if (!(await save())) return onFailed();
    NotificationService.showInfo(t(texts.programmeAssigned));
    // The key names this page as the one to close.
    NavigationService.goBack(routeKey);
  }

  return (
    <RenewTrainingProgram
      programme={programme}
      levels={expertise.descriptor?.finiteSetValues}
      fields={fields}
      isRenewing={isSaving}
      isRenewed={isRenewed}
      onChange={change}
      onRenew={() => void submit()}
    />
  );
}
