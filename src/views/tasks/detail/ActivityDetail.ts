import { countDays } from '@/services/calendarDays';
import type { DropOutRiskLevel } from '@/services/domain/contacts';

/** Somebody who takes part in an activity. */
export interface ActivityMember {
  userId: string;
  /** Without it the contact can't be opened. */
  facilityUserId?: string;
  name: string;
  pictureUrl?: string;
  dorLevel?: DropOutRiskLevel;
  isNew?: boolean;
  done: boolean;
  /** Why the contact was booked against the rules, and by whom. */
  notes?: string;
  bookedByStaffFirstName?: string;
  bookedByStaffLastName?: string;
}

/** A task or an appointment, as its page shows it. */
export interface ActivityDetail {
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

export const isFull = ({ enrolledMembers, maxNumberOfMembers }: ActivityDetail): boolean =>
  !!maxNumberOfMembers && enrolledMembers.length >= maxNumberOfMembers;

export const isOverdue = ({ showExpiredWarning, done, dueDate }: ActivityDetail): boolean =>
  showExpiredWarning && !done && countDays(dueDate, new Date()) > 0;
