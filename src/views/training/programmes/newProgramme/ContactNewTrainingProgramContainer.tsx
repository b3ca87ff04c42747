/*
 * Loads the member, takes the performed workout from the cache and turns both into a new
 * programme. The outer component waits for the member before it mounts the form, so the draft can
 * start from the member's name and level. A press on create first asks for consent where a
 * programme would be replaced, then saves the level and the programme, and goes on to the
 * programme when both have worked. What has already succeeded is remembered, so another try sends
 * the rest.
 */
import { useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { biometricTypes } from '@/services/domain/biometrics';
import { getDisplayName } from '@/services/domain/person';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ContactNewTrainingProgramRoutes, ScreenProps } from '@/services/navigation/routes';
import { PlatformError } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';
import { CacheService } from '@/services/repository/CacheService';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { createProgramme, replaceProgramme } from '@/services/workouts/changeProgramme';
import {
  askForLastMeasurement,
  findMeasurables,
  type Measurable,
  measurementSaver,
  valueOf,
} from '@/services/workouts/measurements';
import { getWorkoutSessionFromPerformed } from '@/services/workouts/performedWorkouts';

import { ContactNewTrainingProgram } from './ContactNewTrainingProgram';

interface Member {
  userId: string;
  name: string;
  /** As last measured. */
  level?: number;
  /** None where the facility doesn't measure it. */
  expertise?: Measurable;
}

/**
 * The contact comes first because its userId is needed by the other two requests, which then run
 * side by side. A failure of the contact or of the descriptors fails the whole record.
 */
async function loadMember(contactId: string): Promise<Member> {
  const contact = requireData(await RepositoryService.getContactSummaryMapped(contactId));
  const { userId, lastName, firstName, email } = contact;
  const { trainingExpertise } = biometricTypes;
  const [measurement, descriptors] = await Promise.all([
    askForLastMeasurement(userId, trainingExpertise),
    RepositoryService.getMeasurementsDescriptorList(userId),
  ]);
  return {
    userId,
    name: getDisplayName(lastName, firstName, email),
    level: valueOf(measurement),
    expertise: findMeasurables(requireData(descriptors), trainingExpertise).at(-1),
  };
}

type Props = ScreenProps<ContactNewTrainingProgramRoutes, 'contactNewTrainingProgramFromScratchModal'>;

/** A new programme that begins with a workout which the member has just done. */
export function ContactNewTrainingProgramContainer({ route }: Props) {
  const { contactId, createFromWorkoutCacheKey } = route.params;
  // The contact is part of the record's name, which keeps the members apart.
  const record = useRecord(`new programme of ${contactId}`, () => loadMember(contactId), PAGE_AGE_MS);
  // Read once, at mounting, so a later change of the cache can't swap the workout under the form.
  // Without a key this holds the key itself, which is turned into undefined further down.
  const [performed] = useState(
    () => createFromWorkoutCacheKey && CacheService.get<WorkoutSession>(createFromWorkoutCacheKey),
  );
  return (
    <WhenLoaded record={record} header={<Header modal title={t(texts.newProgramme)} showBackButton />}>
      {(member) => (
        <NewProgramme
          member={member}
          performed={performed || undefined}
          onCreated={() => {
            // The user may have left while the save was running; then they are not pulled over to
            // the programme.
            if (NavigationService.isOnTop(route.key))
              NavigationService.goToContactTrainingProgram({ contactId, userId: member.userId });
          }}
        />
      )}
    </WhenLoaded>
  );
}

interface NewProgrammeProps {
  member: Member;
  performed?: WorkoutSession;
  onCreated: () => void;
}

function NewProgramme({ member, performed, onCreated }: NewProgrammeProps) {
  const { userId, expertise } = member;
  // Made once and kept in state, so that each try goes through the same instance. The undefined
  // says that the member is taken to have no programme at the start.
  const [replace] = useState(() => replaceProgramme(userId, undefined));
  /** What has worked is not done again by the next try. */
  const [isCreated, setIsCreated] = useState(false);
  // Kept for the life of the form as well, so a repeated try uses the same saver.
  const [saveLevel] = useState(() => measurementSaver(userId, expertise));

  // Begins with the proposed name and the last measured level. Leaving the screen saves nothing;
  // the press on the button does.
  const { fields, isSaving, change, save } = useDraft(
    {
      name: t(texts.trainingProgrammeOf, member.name),
      level: member.level,
      canMemberEdit: true,
      progressionsEnabled: false,
    },
    async ({ name, level, canMemberEdit, progressionsEnabled }) => {
      // Stands before the first request, so that without a workout neither the level nor a
      // programme is sent.
      if (!performed) throw new PlatformError();
      // The programme is created all the same when this fails
      const measurement = saveLevel(level, member.level);
      // Holds the failure back for now; the same promise is awaited again at the end. This handler
      // also keeps the rejection from going unhandled if the creation throws first.
      await measurement.catch(() => undefined);
      if (!isCreated) {
        // The form asks whether the member can edit, the programme stores the reverse:
        // canMemberEdit true becomes readOnly false.
        const wanted = { name, readOnly: !canMemberEdit, progressionsEnabled };
        await replace(() => ({
          send: () =>
            createProgramme(userId, async (blank) => {
              // The new session takes over id and name of the blank programme's first one, if
              // there is any, and replaces all of the blank's sessions.
              const [first] = blank.workoutSessions;
              const session = await getWorkoutSessionFromPerformed(userId, performed, first?.id, first?.name);
              return { ...blank, ...wanted, workoutSessions: [session] };
            }),
          // Laying the wanted settings over the found programme changes nothing exactly when it
          // has them already. Found "A" against wanted "B" differs, so the answer is false.
          isThere: (found) => isEqual({ ...found, ...wanted }, found),
        }));
        // Set after the creation has succeeded and before the level can throw, so the next try
        // skips this block.
        setIsCreated(true);
        // The programme stands by now, so a failure here is logged and doesn't fail the save.
        await RepositoryService.deleteInProgressUserWorkoutItemsPrescribed(userId).catch(
          LoggingService.error,
        );
      }
      // Throws the failure held back above. The save then counts as failed and the form stays,
      // with the programme locked.
      await measurement;
    },
    { savesOnLeaving: false },
  );

  async function create() {
    // The order matters: without consent nothing is sent, and without a successful save the screen
    // doesn't move on.
    if ((await replace.confirm()) && (await save())) onCreated();
  }

  return (
    <ContactNewTrainingProgram
      expertise={expertise}
      fields={fields}
      isCreating={isSaving}
      isCreated={isCreated}
      onChange={change}
      onCreate={() => void create()}
    />
  );
}
