/*
 * Lays out the page of one activity: header, members, reminder, an optional panel for a follow-up,
 * and texts, in one scroll view. It changes no data itself; what the user does goes out through
 * the handlers in its props, and the result comes back as a new activity. The one state it keeps
 * is whether a member row is being swiped.
 */
import EditIcon from 'lucide-react-native/icons/pencil';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { Page } from '@/components/page/Page';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ScheduleActivityPanel } from '../followup/ScheduleActivityPanel';
import type { ShownActivity } from './ShownActivity';
import { DetailHeader } from './DetailHeader';
import { DetailMembers } from './DetailMembers';
import { DetailTexts, ReminderSection } from './DetailTexts';
import type { MemberActions } from './MemberRow';

export interface ActivityDetailProps {
  activity: ShownActivity;
  refreshing: boolean;
  memberActions: MemberActions;
  onRefresh: () => void;
  onEdit: () => void;
  /**
   * Carries no value, so the receiver works out the new state from the current one.
   */
  onDoneChange: () => void;
  onAddContact: () => void;
  /** Plans the activity that this one asks for. */
  onFollowUp?: () => void;
}

/** The page of one task or appointment. */
export function ActivityDetail({
  activity,
  refreshing,
  memberActions,
  onRefresh,
  onEdit,
  onDoneChange,
  onAddContact,
  onFollowUp,
}: ActivityDetailProps) {
  // While a row is swiped sideways the page must not scroll under the finger. A swipe that starts
  // without a release would leave the page locked.
  const [isSwiping, setIsSwiping] = useState(false);
  // Both callbacks keep their identity, so a change of isSwiping doesn't hand the rows new
  // functions.
  const startSwipe = useCallback(() => setIsSwiping(true), []);
  const releaseSwipe = useCallback(() => setIsSwiping(false), []);

  return (
    <Page
      title={activity.name}
      actions={[{ id: 'edit', Icon: EditIcon, accessibilityLabel: t(texts.editActivity), handler: onEdit }]}
    >
      <ScrollView
        scrollEnabled={!isSwiping}
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
        contentContainerStyle={styles.page}
      >
        <DetailHeader activity={activity} onDoneChange={onDoneChange} />
        <DetailMembers
          activity={activity}
          actions={memberActions}
          onAddContact={onAddContact}
          onSwipeStart={startSwipe}
          onSwipeRelease={releaseSwipe}
        />
        <ReminderSection activity={activity} />
        {onFollowUp && (
          <View style={styles.followUp}>
            <ScheduleActivityPanel onCreateSelected={onFollowUp} />
          </View>
        )}
        <DetailTexts activity={activity} />
      </ScrollView>
    </Page>
  );
}

/**
 * The safe area is added to the padding so that the last text can be scrolled clear of the
 * screen's lower edge.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 15 + LayoutMetrics.safeAreaBottomHeight },
  followUp: { marginVertical: 16 },
});
