import type { TabOption } from '@/components/page/Tabs';
import { texts } from '@/i18n/texts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { keepPreference, readPreference } from '@/services/repository/preferences';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { TextUtils } from '@/services/TextUtils';

/** Whose conversations the tab shows; it follows the staff member from one phone to another. */
export interface ConversationListViewState {
  /** A staff member, or `everyone`. */
  assignee: string;
}

export const everyone = 'all';

const preferenceKey = 'ProQuill_ConversationListViewState';

const getOwnId = () => RepositoryService.getLoggedStaff().user?.id ?? '';
const seesAllConversations = () =>
  RepositoryService.loggedStaffHasPermission(permissions.manageAllConversations);

/** Their own, unless they may see those of others and have chosen so. */
export function readViewState(): ConversationListViewState {
  const stored = seesAllConversations()
    ? readPreference<Partial<ConversationListViewState>>(preferenceKey)?.assignee
    : undefined;
  return { assignee: typeof stored === 'string' ? stored : getOwnId() };
}

export const saveViewState = (state: ConversationListViewState): void =>
  void keepPreference(preferenceKey, state);

/** Among whose conversations the staff member can choose. */
export function getAssigneeOptions(clubCoachId?: string): TabOption[] {
  const option = (id: string, label: string) => ({ id, label: TextUtils.toUpperCase(label) });
  return [
    option(getOwnId(), t(texts.myMessages)),
    ...(clubCoachId && clubCoachId !== getOwnId() ? [option(clubCoachId, t(texts.facility))] : []),
    ...(seesAllConversations() ? [option(everyone, t(texts.all))] : []),
  ];
}
