import { eventTypes } from '@/services/domain/tasks';

import { ClassListItem } from './ClassListItem';
import { TaskListItem, type TaskListItemProps } from './TaskListItem';

/** One activity of any kind; the phone's own events are not listed. */
export function TaskRow(props: TaskListItemProps) {
  const { item } = props;
  if (item.type === eventTypes.class) return <ClassListItem item={item} />;
  if (item.type === eventTypes.calendarEvent) return null;
  return <TaskListItem {...props} />;
}
