import { DateUtils } from '@/services/DateUtils';
import type { ActivityMember } from '@/services/domain/tasks';

/** A task or an appointment, as its page shows it. */
export interface ShownActivity {
  name: string;
  color?: string;
  dueDate: Date;
  /** None for an activity of the whole day. */
  startTime?: Date;
  endTime?: Date;
  assignedToDescription?: string;
  /** One that takes a single contact has at most one member. */
  isMultiUserTask: boolean;
  maxNumberOfMembers?: number;
  enrolledMembers: ActivityMember[];
  done: boolean;
  /** Appointments are never overdue. */
  showExpiredWarning: boolean;
  sendReminder?: boolean;
  reminderNotes?: string;
  instructions?: string;
  notes?: string;
  extendedData?: Record<string, string>;
}

export const isFull = ({ enrolledMembers, maxNumberOfMembers }: ShownActivity): boolean =>
  !!maxNumberOfMembers && enrolledMembers.length >= maxNumberOfMembers;

export const isOverdue = ({ showExpiredWarning, done, dueDate }: ShownActivity): boolean =>
  showExpiredWarning && !done && DateUtils.countDays(dueDate, new Date()) > 0;
