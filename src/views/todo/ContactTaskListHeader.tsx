/*
 * Draws the title bar and the two tabs above a contact's activities. It keeps no state: the tab
 * that shows comes in as `preference`, a tap goes out through `onFilterChange`, and the selection
 * moves once the parent passes the new value back.
 */
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { Tabs } from '@/components/page/Tabs';
import { texts } from '@/i18n/texts';
import { taskStatus } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { TextUtils } from '@/services/TextUtils';

export type ContactTaskFilter = typeof taskStatus.toDo | typeof taskStatus.done;

export interface ContactTaskListHeaderProps {
  contactId: string;
  /** The tab that shows. */
  preference: ContactTaskFilter;
  onFilterChange: (preference: ContactTaskFilter) => void;
}

export function ContactTaskListHeader({ contactId, preference, onFilterChange }: ContactTaskListHeaderProps) {
  const isDone = preference === taskStatus.done;
  return (
    <View>
      <Header
        title={t(texts.activities)}
        showBackButton
        actions={[
          {
            id: 'add',
            Icon: CirclePlus,
            accessibilityLabel: t(texts.newActivity),
            // The `undefined` arguments keep `isDone` in fifth place: a new activity starts as
            // done if it is added from the done tab.
            handler: () => NavigationService.goToAddTask(contactId, undefined, undefined, undefined, isDone),
          },
        ]}
      />
      <Tabs
        selected={isDone ? 'done' : 'todo'}
        tabs={[
          { id: 'todo', label: TextUtils.toUpperCase(t(texts.toDo)) },
          { id: 'done', label: TextUtils.toUpperCase(t(texts.doneActivities)) },
        ]}
        onValueSelected={(id) => onFilterChange(id === 'done' ? taskStatus.done : taskStatus.toDo)}
      />
    </View>
  );
}
