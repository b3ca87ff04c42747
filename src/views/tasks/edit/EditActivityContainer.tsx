/*
 * Puts an activity editor on screen. The outer component owns the editor object, the running flags
 * and the actions, and loads the activity; the inner one is drawn once there is data and adds free
 * slots, the day's timeline and the guard for unsaved changes. User input reaches the editor
 * through the actions, and its store brings the new state back here. Each way out marks the editor
 * as finished before it navigates.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useMemo, useState } from 'react';

import { useBookAnyway } from '@/components/sheets/useBookAnyway';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import type { EditActivityParams, MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useRunning } from '@/services/records/useRunning';
import { useStore } from '@/services/Store';

import { asksForFollowUp, planFollowUp } from '../followup/planFollowUp';
import { ActivityEditor } from './ActivityEditor';
import { closeAfterDeletion, closeEditor } from './closeEditor';
import { editorActions } from './editorActions';
import { useDayTimeline } from './timeline/useDayTimeline';
import { useFreeSlots } from './timeline/useFreeSlots';
import { useUnsavedGuard } from './useUnsavedGuard';
import { EditActivity, type EditActivityProps } from './view/EditActivity';

/** The editor as a screen of the main stack. */
export const EditActivityScreen = ({ route }: ScreenProps<MainRoutes, 'editTask'>) => (
  <EditActivityContainer {...route.params} />
);

/** Creates an activity, or changes the one that the parameters name. Also drawn inside of other screens. */
export function EditActivityContainer(params: EditActivityParams) {
  // Created once per mount: parameters that change later do not lead to another editor.
  const [editor] = useState(() => new ActivityEditor(params));
  const record = useStore(editor);
  // Undefined where no navigation route surrounds the editor.
  const routeKey = use(NavigationRouteContext)?.key;
  const [isSaving, whileSaving] = useRunning();
  const [isChecking, whileChecking] = useRunning();
  const [subTypeTouched, setSubTypeTouched] = useState(false);
  // A count rather than a flag, so that a second refused save is also seen as a change.
  const [refusedSaves, setRefusedSaves] = useState(0);
  const [bookAnywaySheet, askToBookAnyway] = useBookAnyway();

  const close = useCallback(() => {
    // Comes before the navigation, so that isFinished already answers true when the guard asks.
    editor.finish();
    closeEditor(routeKey);
  }, [editor, routeKey]);

  const actions = useMemo(
    () =>
      editorActions(editor, {
        whileSaving,
        whileChecking,
        onSubTypePassed: () => setSubTypeTouched(true),
        onInvalid: () => setRefusedSaves((count) => count + 1),
        onRefused: askToBookAnyway,
        close,
        closeBy(leave) {
          editor.finish();
          leave();
        },
        closeDeleted() {
          editor.finish();
          closeAfterDeletion(routeKey, editor.params.editDeletionGoBackTo);
        },
      }),
    [editor, whileSaving, whileChecking, askToBookAnyway, routeKey, close],
  );

  // Cleaning up closes the editor, after which late answers no longer change its state. Loading
  // opens it again, so the effect may run twice on the same editor, as in React's Strict Mode.
  useEffect(() => {
    void editor.load();
    return editor.close;
  }, [editor]);

  return (
    <WhenLoaded record={record}>
      {(activity) => (
        <>
          <Editor
            editor={editor}
            activity={activity}
            isModal={!!params.modalType}
            isLoading={record.isLoading}
            isSaving={isSaving}
            isChecking={isChecking}
            subTypeTouched={subTypeTouched}
            refusedSaves={refusedSaves}
            hasFixedContact={!!params.contactId}
            isFollowUp={!!params.scheduleActivityId}
            actions={actions}
            close={close}
            onRetry={() => void record.reload()}
          />
          {bookAnywaySheet}
        </>
      )}
    </WhenLoaded>
  );
}

type EditorProps = Omit<EditActivityProps, 'freeSlots' | 'day' | 'canSave' | 'onFollowUp'> & {
  editor: ActivityEditor;
  close: () => void;
};

/** Has an activity, and so can ask when it could start, and what else is planned: a save that fails takes neither away. */
function Editor({ editor, close, ...props }: EditorProps) {
  const { activity, isSaving, isChecking, actions } = props;
  const freeSlots = useFreeSlots(editor, activity);
  const day = useDayTimeline(activity.form);
  // No freeSlots at all means that the time is not limited by slots. If there are some to ask for,
  // saving waits until at least one is known: missing or empty slots both give false.
  const hasTime = !freeSlots || !!freeSlots.slots?.length;
  const canSave = !!activity.lists && hasTime && !isSaving && !isChecking;
  // While saving is not possible the guard gets no save function, and so can't offer it. Dropping
  // the changes gives back hours that a halted save had already taken from contacts.
  const leaveBy = useUnsavedGuard({
    activity,
    isSaving,
    isFinished: editor.isFinished,
    save: canSave ? actions.onSubmit : undefined,
    onDropped: editor.restoreBookings,
  });
  const { saved, form } = activity;
  // Judged by the done state in the form, which may not be saved yet. A new activity or an
  // appointment gets no follow-up.
  const followUp =
    saved?.kind === 'task' && asksForFollowUp(saved.task, form.done)
      ? () =>
          leaveBy(() => {
            // Runs once the guard lets go; closing comes first, then the follow-up is planned from
            // the task as saved, not from the form.
            close();
            planFollowUp(saved.task);
          })
      : undefined;
  return <EditActivity {...props} {...{ freeSlots, day, canSave }} onFollowUp={followUp} />;
}
