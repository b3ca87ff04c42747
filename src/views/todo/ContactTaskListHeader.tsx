import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { Tabs } from '@/components/page/Tabs';
import { taskStatus } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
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
        title={I18nService.t('S429')}
        showBackButton
        actions={[
          {
            id: 'add',
            Icon: CirclePlus,
            accessibilityLabel: I18nService.t('S427'),
            handler: () => NavigationService.goToAddTask(contactId, undefined, undefined, undefined, isDone),
          },
        ]}
      />
      <Tabs
        selected={isDone ? 'done' : 'todo'}
        tabs={[
          { id: 'todo', label: TextUtils.toUpperCase(I18nService.t('S148')) },
          { id: 'done', label: TextUtils.toUpperCase(I18nService.t('S149')) },
        ]}
        onValueSelected={(id) => onFilterChange(id === 'done' ? taskStatus.done : taskStatus.toDo)}
      />
    </View>
  );
}
