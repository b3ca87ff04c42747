import { useRef, useState } from 'react';

import type { WorkoutSession } from '@/services/domain/workouts';
import { useRunning } from '@/services/records/useRunning';
import { findPlace } from '@/services/training/session/exercises';
import { findAgain } from '@/services/training/session/findAgain';
import { getNotes } from '@/services/training/session/results';
import { rateEffort } from '@/services/workouts/open/trackWorkout';
import type { AddedExercise, RunningWorkout } from '@/services/workouts/open/Workout';

import { PhysicalActivityRPE } from '../widgets/PhysicalActivityRPE';
import { getEffort } from './effort';

export interface EffortRequest {
  /** Of the exercises; in a group, of their rounds. */
  positions: number[];
  /** Notes can be written with it. */
  hasNotes?: boolean;
  /** Afterwards the next exercise comes. */
  goesOn?: boolean;
}

interface EffortSheetProps {
  workout: RunningWorkout | AddedExercise;
  session: WorkoutSession;
  request: EffortRequest;
  /** Another exercise is on screen: the sheet says which one it means. */
  isElsewhere?: boolean;
  /** It was saved, or the user does not want to say. */
  onEnd: () => void;
}

/**
 * Asks how hard exercises were that are done, as long as it is drawn. What was refused stays, to be sent again. Each request
 * has a sheet of its own.
 */
export function EffortSheet({ workout, session, request, isElsewhere, onEnd }: EffortSheetProps) {
  const [isSaving, whileSaving] = useRunning();
  const { hasNotes = false } = request;
  // Another phone may move on what was added
  const [seen] = useState(session);
  const positions = request.positions.map((position) => findAgain(session, seen, position) ?? position);
  const [place] = positions.map((position) => findPlace(session, position));
  const exercise = place?.exercise;
  const knownNotes = exercise && getNotes(exercise, place.round);
  // What a colleague writes meanwhile stands beside an effort alone
  const [firstNotes] = useState(knownNotes);
  const areNotesWritten = useRef(false);

  const save = async (rpe: number, notes: string) => {
    areNotesWritten.current ||= hasNotes && notes !== firstNotes;
    if (await rateEffort(workout, positions, rpe, areNotesWritten.current ? notes : undefined)) onEnd();
  };
  return (
    <PhysicalActivityRPE
      open
      exerciseName={isElsewhere ? (positions.length > 1 ? place?.item.title : exercise?.name) : undefined}
      submitting={isSaving}
      showNotesButton={hasNotes}
      initialRPE={getEffort(session, positions)}
      initialNotes={knownNotes}
      onClose={onEnd}
      onConfirm={(rpe, notes) => void whileSaving(() => save(rpe, notes))}
    />
  );
}
