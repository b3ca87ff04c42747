import { sameAsNames } from '@/services/domain/tables';

/** The words of the platform's own calendar pages, which can stand in a frame. */

export const EventType = sameAsNames('Class', 'Workout', 'Service');
export const ExpertiseLevel = sameAsNames('Beginner', 'Intermediate', 'Advanced', 'Pro');
export const FrameMessageType = sameAsNames('UserData', 'SessionExpired', 'UserLogout', 'Navigation');

export function isFrameMessage(value: unknown): value is { type: keyof typeof FrameMessageType } {
  if (typeof value !== 'object' || value === null || !('type' in value)) return false;
  return typeof value.type === 'string' && Object.keys(FrameMessageType).includes(value.type);
}
