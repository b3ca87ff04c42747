import { useEvents } from '@/services/useEvents';

/** Whatever changes how a member has trained: each page that shows it reads again. */
export function useTrainingNews(userId: string | undefined, readAgain: () => unknown): void {
  const hear = (news: { userId: string }) => void (news.userId === userId && readAgain());
  useEvents({
    userWorkoutSessionStarted: hear,
    userWorkoutSessionClosed: hear,
    userPhysicalActivityMarked: hear,
    userPhysicalActivityPerformed: hear,
  });
}
