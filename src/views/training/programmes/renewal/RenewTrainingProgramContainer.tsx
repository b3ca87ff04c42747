import { useRef, useState } from 'react';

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
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';
import { useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { type NewProgramme, replaceProgramme } from '@/services/workouts/changeProgramme';
import { findMeasurables, type Measurable, measurementSaver } from '@/services/workouts/measurements';

import { canViewProgrammes } from '../canViewProgrammes';
import type { ProgrammeSettingsFields } from '../ProgrammeSettings';
import { RenewTrainingProgram } from './RenewTrainingProgram';

interface Renewable {
  programme: TrainingProgram;
  expertise: Measurable;
}

async function loadRenewable(userId: string): Promise<Renewable> {
  if (!canViewProgrammes()) throw new PlatformError();
  const [prescribed, descriptors] = await Promise.all([
    RepositoryService.getUserTrainingProgramMapped(userId, false, false, false),
    RepositoryService.getMeasurementsDescriptorList(userId),
  ]);
  const programme = requireData(prescribed).trainingProgram;
  const [expertise] = findMeasurables(requireData(descriptors), biometricTypes.trainingExpertise);
  if (!programme || !expertise) throw new PlatformError();
  return { programme, expertise };
}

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
  const { type = trainingProgramExpirationModeTypes.byWeeks, value = 0 } = latest.validityPeriod ?? {};
  const { name } = latest;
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
    isThere: (programme) => programme.name === name && isEqual(readSettings(programme), settings),
  };
}

/** A member goes on with their programme: from today on, and for as long as before. */
export function RenewTrainingProgramContainer({ route }: ScreenProps<MainRoutes, 'renewtrainingprogram'>) {
  const { userId } = route.params;
  const record = useRecord(`renewal of the programme of ${userId}`, () => loadRenewable(userId));
  const isRenewing = useRef(false);
  // News of another programme, unless it is the one that comes from here
  useEvents({ userTrainingProgramUpdated: () => isRenewing.current || void record.reload() });
  return (
    <WhenLoaded record={record} header={<Header title={t(texts.renew)} showBackButton />}>
      {(renewable) => (
        <Renewal
          key={renewable.programme.id}
          {...renewable}
          userId={userId}
          routeKey={route.key}
          onRenewing={(isUnderWay) => (isRenewing.current = isUnderWay)}
        />
      )}
    </WhenLoaded>
  );
}

interface RenewalProps extends Renewable {
  userId: string;
  routeKey: string;
  /** From the start on, unless it fails. */
  onRenewing: (isUnderWay: boolean) => void;
}

function Renewal({ userId, routeKey, programme, expertise, onRenewing }: RenewalProps) {
  const [replace] = useState(() => replaceProgramme(userId, programme.id));
  /** Then only the expertise can be missing: a second try does nothing else. */
  const [isRenewed, setIsRenewed] = useState(false);
  const formerLevel = programme.expertiseLevel && biometricExpertiseLevels[programme.expertiseLevel.type];
  const former = { level: formerLevel as number | undefined, ...readSettings(programme) };

  const [saveLevel] = useState(() => measurementSaver(userId, expertise, former.level));

  const { fields, isSaving, change, save } = useDraft(
    former,
    async ({ level }, { level: _, ...settings }) => {
      if (!isRenewed) {
        onRenewing(true);
        await replace((latest = programme) => renewalOf(userId, latest, settings)).catch((error: unknown) => {
          // It may be the renewed one that comes after all
          onRenewing(isOutcomeUnknown(error));
          throw error;
        });
        setIsRenewed(true);
        AnalyticsService.trackAssignProgram(TrackingAssignProgramType.Renew);
      }
      await saveLevel(level);
    },
    { asksOnLeaving: false },
  );

  async function submit() {
    if (!(await save())) return;
    NotificationService.showInfo(t(texts.programmeAssigned));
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
