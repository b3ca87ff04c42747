/*
 * Sends usage events and screen views to the phone's analytics module. The workout and program
 * functions pass a fixed event name to logEvent, which, like trackScreenView, goes through send,
 * so an exception thrown while sending stops there. init decides whether the module collects at
 * all; the sending functions do not look at isProduction themselves.
 */
import { analytics } from '@/device/analytics';

import type { ValueOf } from './domain/tables';
import { LoggingService } from './LoggingService';

/**
 * "as const" keeps the values as literal types; without it they would widen to string.
 */
export const TrackingStartWorkoutSessionType = {
  Generic: 'generic',
  Free: 'free',
  Tarvix: 'tarvix',
} as const;

export const TrackingAssignProgramType = {
  Renew: 'renew',
  FromLibrary: 'from_library',
  FromScratch: 'from_scratch',
  FromPrevious: 'from_previous',
} as const;

/** Never fails a caller: what cannot be sent is lost. */
function send(sending: () => void): void {
  try {
    sending();
  } catch {
    // Nobody waits for these numbers.
  }
}

function logEvent(name: string, parameters?: Record<string, string>): void {
  send(() => analytics.logEvent(name, parameters));
}

export const AnalyticsService = {
  isProduction: false,

  async init({ environment }: { environment: string }): Promise<boolean> {
    try {
      // Everything but "debug" turns collection on, "development" included. The flag is set before
      // the call, so it stands even when that call fails.
      AnalyticsService.isProduction = environment !== 'debug';
      await analytics.setCollectionEnabled(AnalyticsService.isProduction);
      return true;
    } catch {
      LoggingService.error('Error initializing AnalyticsService');
      return false;
    }
  },

  trackScreenView(screenName: string): void {
    // An empty name is dropped.
    if (screenName) send(() => analytics.logScreenView(screenName));
  },
  logEvent,
  trackStartWorkout: (type: ValueOf<typeof TrackingStartWorkoutSessionType>) =>
    logEvent('start_workout', { start_workout_type: type }),
  trackCloseWorkout: () => logEvent('close_workout'),
  trackAssignProgram: (type: ValueOf<typeof TrackingAssignProgramType>) =>
    logEvent('assign_program', { program_assignment_type: type }),
  trackMarkExerciseCompleted: () => logEvent('mark_exercise_completed'),
  trackSetWorkoutRPE: () => logEvent('set_workout_rpe'),
  trackUpdateWorkloadsForNextWorkout: () => logEvent('update_workloads_for_next_workout'),
};
