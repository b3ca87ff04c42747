/*
 * Draws the title, the button for a new conversation, the search field and the tabs of assignees.
 * It keeps no state: text and chosen tab come in as props, and each change goes back to the
 * parent, which must hand the new value down again.
 */
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';

import { SearchBar } from '@/components/inputs/SearchBar';
import { TabPageHeader } from '@/components/page/TabPageHeader';
import { type TabOption, Tabs } from '@/components/page/Tabs';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

export interface ConversationListHeaderProps {
  /** The first page has been answered. Until then an empty strip keeps the place of the tabs. */
  initialized: boolean;
  textFilter: string;
  /** The id of the chosen option. */
  assignee: string;
  /**
   * Tabs show from two options on. With one there is nothing to choose, and the strip gives way to
   * no tabs at all.
   */
  options: TabOption[];
  onTextFilterChange: (text: string) => void;
  onAssigneeChange: (id: string) => void;
  onNewConversation: () => void;
}

export function ConversationListHeader({
  initialized,
  textFilter,
  assignee,
  options,
  onTextFilterChange,
  onAssigneeChange,
  onNewConversation,
}: ConversationListHeaderProps) {
  return (
    <TabPageHeader
      title={t(texts.messages)}
      actions={[{ Icon: Plus, accessibilityLabel: t(texts.newConversation), handler: onNewConversation }]}
    >
      <View style={[LayoutStyles.horizontalSpacing, styles.search]}>
        <SearchBar size="s" value={textFilter} onChange={onTextFilterChange} />
      </View>
      {!initialized && <View style={styles.placeOfTabs} />}
      {initialized && options.length > 1 && (
        <Tabs selected={assignee} tabs={options} onValueSelected={onAssigneeChange} />
      )}
    </TabPageHeader>
  );
}

/**
 * The strip's height is fixed at 43, so if the height of Tabs changes, this has to follow, or the
 * list below jumps when they appear.
 */
const styles = StyleSheet.create({
  search: { paddingTop: 8, paddingBottom: 16 },
  placeOfTabs: { height: 43, backgroundColor: Colors.headerBackground },
});
