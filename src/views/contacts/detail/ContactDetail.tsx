/*
 * Lays out the page of one contact from data and callbacks its parent supplies. While the contact
 * is undefined the summary shows a skeleton and the other parts deal with the gap themselves, so
 * the page stands before the first answer. Permissions, the contact's status and the presence of
 * training decide which sections appear. Scrolling past the name moves it into the header, and the
 * header's one action opens the form.
 */
import EditIcon from 'lucide-react-native/icons/pencil';
import { ScrollView, StyleSheet } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { Page } from '@/components/page/Page';
import { useScrolledPast } from '@/components/page/useScrolledPast';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { contactStatus, type FacilityUserDetail } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { AssignedGroups } from './AssignedGroups';
import { AssignedStaffs, type AssignedStaffsProps } from './AssignedStaffs';
import { ContactNews, ContactOverview, type ContactOverviewProps } from './ContactOverview';
import { ContactSummary, ContactSummarySkeleton } from './ContactSummary';
import { getPerson } from './contactTexts';
import { TrainingProgramSection } from './TrainingProgramSection';
import type { Training } from './useTraining';

export interface ContactDetailProps {
  contactId: string;
  /** None while it is being loaded: the page shows its shape at once. */
  contact?: FacilityUserDetail;
  /**
   * Arrives apart from the contact, so either can be there first.
   */
  aspirations: ContactOverviewProps['aspirations'];
  /** None for those who may not see it. */
  training?: Training;
  canManageTraining: boolean;
  refreshing: boolean;
  onRefresh: () => void;
  /**
   * Handed on whole to AssignedStaffs, where the props that are left out take away adding or
   * removing.
   */
  staffs: AssignedStaffsProps;
  onAddGroup: () => void;
  onRemoveGroup: (id: number) => void;
}

/** How far the page is scrolled when the name slips under the header. */
const NAME_POSITION = 80;

/** Everything worth knowing of a contact. Each part shows as it arrives. */
export function ContactDetail({
  contactId,
  contact,
  aspirations,
  training,
  canManageTraining,
  refreshing,
  onRefresh,
  staffs,
  onAddGroup,
  onRemoveGroup,
}: ContactDetailProps) {
  // Only the side of the limit on which the page stands matters here; scrolling holds the props
  // that let the hook follow the ScrollView.
  const { isPast: isNameCovered, scrolling } = useScrolledPast(NAME_POSITION);
  // The button keeps its place while loading but is disabled, because the form needs the user id,
  // which comes with the contact.
  const edit = {
    id: 'edit',
    Icon: EditIcon,
    accessibilityLabel: t(texts.edit),
    disabled: !contact,
    // The contact's id and the id of its user are different things, and the form needs both in
    // this order. The check repeats the disabled state, so that the id is never read from a
    // missing contact.
    handler: () => contact && NavigationService.goToContactData(contactId, contact.user.id, true, true),
  };
  // The header stays clear until the name is covered. If the page is scrolled that far before the
  // contact has arrived, it has a background but no title yet. While loading, the status is
  // undefined and thus not lead, so the groups section shows its placeholders and goes away if the
  // contact turns out to be a lead. A loaded contact without groups gives [], which shows the
  // empty text; undefined is kept for loading.
  return (
    <Page
      absolute
      transparent={!isNameCovered}
      title={isNameCovered && contact ? getPerson(contact).name : undefined}
      actions={[edit]}
    >
      <ScrollView
        {...scrolling}
        refreshControl={
          <RefreshControl
            refreshing={refreshing}
            onRefresh={onRefresh}
            progressViewOffset={SafeAreaMetrics.safeAreaTopHeight}
          />
        }
        contentContainerStyle={styles.content}
      >
        {contact ? <ContactSummary contact={contact} /> : <ContactSummarySkeleton />}
        <ContactNews contact={contact} />
        <ContactOverview contact={contact} aspirations={aspirations} />
        {training && (
          <TrainingProgramSection
            contactId={contactId}
            userId={contact?.user.id}
            training={training}
            canManage={canManageTraining}
          />
        )}
        {RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserAssignedStaff) && (
          <AssignedStaffs {...staffs} />
        )}
        {contact?.status !== contactStatus.lead && (
          <AssignedGroups
            groups={contact && (contact.facilityData?.groups ?? [])}
            onAdd={onAddGroup}
            onRemove={onRemoveGroup}
          />
        )}
      </ScrollView>
    </Page>
  );
}

/**
 * The safe areas are added because the content runs under the header and down to the screen's
 * edge. They are read once, when the module loads.
 */
const styles = StyleSheet.create({
  /** The picture stands between the two buttons of the header. */
  content: {
    paddingTop: SafeAreaMetrics.safeAreaTopHeight + 24,
    paddingBottom: SafeAreaMetrics.safeAreaBottomHeight + 32,
  },
});
