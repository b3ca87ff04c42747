import type { ComponentType } from 'react';

import type { EventType } from '@/services/domain/tasks';

import { ClassListItem } from './ClassListItem';
import { TaskListItem, type TaskListItemProps } from './TaskListItem';

/** The phone's own events are not listed. */
const rows: Record<EventType, ComponentType<TaskListItemProps> | null> = {
  task: TaskListItem,
  service: TaskListItem,
  class: ClassListItem,
  calendarEvent: null,
};

/** One activity of any kind. */
export function TaskRow(props: TaskListItemProps) {
  const Row = rows[props.item.type];
  return Row && <Row {...props} />;
}
