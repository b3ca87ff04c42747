/*
 * Renders the rows of the contact page that sum something up or lead to a further page. While the
 * contact is loading, rows stand disabled with a grey placeholder, so the page keeps its shape.
 * Once it is loaded, a row without content disappears. Aspirations come as a record of their own
 * and therefore have their own loading and failure states.
 */
import { ListItem } from '@/components/lists/ListItem';
import { Divider } from '@/components/page/Divider';
import { SectionFailure } from '@/components/status/SectionFailure';
import { Skeleton } from '@/components/status/Skeleton';
import { texts } from '@/i18n/texts';
import type { AspirationMap, FacilityUserDetail } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { RecordView } from '@/services/records/OpenRecord';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useNow } from '@/services/useNow';

import { getLastVisitText, getMainAspirations } from './contactTexts';
import { Section } from './Section';

interface ContactProps {
  /** None while it is being loaded. */
  contact?: FacilityUserDetail;
}

/**
 * One element shared by all rows; React elements are immutable, so it can stand in several places.
 */
const onItsWay = <Skeleton height={16} width={64} />;

/** What is new about the contact: the last visit, what is to do, and what the staff noted. */
export function ContactNews({ contact }: ContactProps) {
  const showsVisits = RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits);
  const showsActivities = PermissionsUtils.userCanManageAppointments();
  // Undefined while there is no contact, and the row then falls back to the placeholder.
  const lastVisit = useNow(() => contact && getLastVisitText(contact));
  // Notes of blanks only are trimmed to an empty string and count as none.
  const notes = contact?.facilityData?.notes?.trim();
  // Without this the divider would stand alone. Notes need no permission here, so they alone are
  // enough to show the block.
  if (!showsVisits && !showsActivities && !notes) return null;
  return (
    <>
      <Divider />
      {showsVisits && (
        <ListItem
          text={t(texts.lastVisit)}
          rightComponent={lastVisit ?? onItsWay}
          showArrow={false}
          disabled={!contact}
        />
      )}
      {showsActivities && (
        <ListItem
          text={t(texts.activitiesToDo)}
          rightComponent={contact ? contact.tasksToDo : onItsWay}
          disabled={!contact}
          handler={() => contact && NavigationService.goToContactTasks(contact.id, contact.user.id)}
        />
      )}
      {!!notes && <ListItem text={notes} textColor="textSecondary" showArrow={false} />}
    </>
  );
}

export interface ContactOverviewProps extends ContactProps {
  aspirations: RecordView<{ aspirationMap?: AspirationMap }>;
}

/** The pages that tell more. */
export function ContactOverview({ contact, aspirations }: ContactOverviewProps) {
  // Three cases follow from this: no contact yet gives a disabled row with a placeholder, a
  // membership gives its status and a way to its page, and a loaded contact without one gives no
  // row.
  const membership = contact?.facilityData?.membership;
  return (
    <Section title={t(texts.overview)}>
      <Divider />
      <ListItem
        text={t(texts.personalData)}
        disabled={!contact}
        handler={() => contact && NavigationService.goToContactData(contact.id, contact.user.id)}
      />
      {(!contact || membership) && (
        <ListItem
          text={t(texts.membership)}
          rightComponent={membership ? membership.statusDescription : onItsWay}
          disabled={!membership}
          handler={() => membership && NavigationService.goToContactMembership(membership)}
        />
      )}
      <Aspirations record={aspirations} />
    </Section>
  );
}

/**
 * Failure has to be checked before loading, because both lack data. A failure that comes while
 * older data is present leaves the row as it is.
 */
function Aspirations({ record }: { record: ContactOverviewProps['aspirations'] }) {
  const { data, failure } = record;
  const title = t(texts.aspirations);
  if (!data && failure !== undefined) return <SectionFailure title={title} record={record} />;
  if (!data) return <ListItem text={title} rightComponent={onItsWay} disabled />;
  // Data without a map, such as the empty object the container supplies, renders nothing.
  const { aspirationMap } = data;
  return (
    aspirationMap && (
      <ListItem
        text={title}
        rightComponent={getMainAspirations(aspirationMap)}
        handler={() => NavigationService.goToContactAspirations(aspirationMap)}
      />
    )
  );
}
