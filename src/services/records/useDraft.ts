import { useRef, useState } from 'react';

import { isEqual } from '@/services/isEqual';
import { askToSave } from '@/services/navigation/askToSave';
import { useSafeLeave } from '@/services/navigation/useSafeLeave';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';

export interface Draft<Fields> {
  /** What the form shows. */
  fields: Fields;
  /** The fields that differ from what is saved. */
  changes: Partial<Fields>;
  hasChanges: boolean;
  isSaving: boolean;
  change: (changes: Partial<Fields>) => void;
  /** Drops what was typed. */
  reset: () => void;
  /** For a form that closes without its screen: asks before it goes on, if there are changes. */
  leave: (goOn: () => void) => void;
  /** Gives whether it was saved. If not, the user hears of it, and what was typed stays. */
  save: () => Promise<boolean>;
}

interface DraftOptions {
  /** Off where little is lost: what was chosen and not saved goes without a word. */
  asksOnLeaving?: boolean;
  /** Whoever leaves with changes can save them first. Off where they may not, or where saving begins something new. */
  savesOnLeaving?: boolean;
}

/** What the form showed at some time, and over which record. */
interface Typed<Fields> {
  fields: Fields;
  over: Fields;
}

/**
 * What is typed into a form, over what is `saved`: a record that is loaded again changes only what nobody has changed
 * here. Leaving with changes asks first, whichever way the screen closes; while just these are being saved, it waits for
 * the outcome. What nobody has confirmed is a change, also where the record shows it already.
 */
export function useDraft<Fields extends object>(
  saved: Fields,
  send: (fields: Fields, changes: Partial<Fields>, before: Fields) => Promise<void>,
  { asksOnLeaving = true, savesOnLeaving = true }: DraftOptions = {},
): Draft<Fields> {
  const [typed, setTyped] = useState<Typed<Fields>>();
  const [sent, setSent] = useState<Typed<Fields>>();
  /** A save that may still fail. */
  const [unconfirmed, setUnconfirmed] = useState<Typed<Fields>>();
  const [isSaving, setIsSaving] = useState(false);
  const running = useRef<Promise<boolean>>(undefined);
  const takeBackNotice = useRef<() => void>(undefined);
  /** Counts the edits beside React's state, which still has the changes when a screen closes right after its save. */
  const edits = useRef({ made: 0, sent: 0, saved: 0 });

  // The record that was saved may not have been loaded again yet
  const isAwaited = !!sent && isEqual(sent.over, saved);
  if (sent && !isAwaited) setSent(undefined);
  const shown = isAwaited ? sent.fields : saved;
  const known = unconfirmed ? rebase(unconfirmed.over, unconfirmed.fields, shown) : shown;
  const over = (latest: Typed<Fields> | undefined) =>
    latest ? rebase(latest.fields, latest.over, known) : known;
  const fields = over(typed);
  const changes = differing(fields, known);
  const hasChanges = Object.keys(changes).length > 0;

  async function run(): Promise<boolean> {
    const { made } = edits.current;
    edits.current.sent = made;
    const attempt = { fields, over: known };
    const end = () => setUnconfirmed((latest) => (latest === attempt ? undefined : latest));
    setUnconfirmed(attempt);
    setIsSaving(true);
    takeBackNotice.current?.();
    try {
      await send(fields, changes, known);
      end();
      edits.current.saved = made;
      setSent({ fields, over: saved });
      // What was typed meanwhile is still to be saved
      setTyped((latest) => latest && { ...latest, over: rebase(fields, known, latest.over) });
      return true;
    } catch (error) {
      takeBackNotice.current = NotificationService.showFailure(error);
      const isSaved = error instanceof PlatformError && error.isSavedAfterAll;
      if (isSaved) void isSaved.then(end);
      else if (!isOutcomeUnknown(error)) end();
      return false;
    } finally {
      running.current = undefined;
      setIsSaving(false);
    }
  }
  const save = () => (running.current ??= run());

  const isAllSaved = () => edits.current.made === edits.current.saved;
  const leaveSafely = useSafeLeave(asksOnLeaving && (hasChanges || isSaving), {
    isUnsaved: () => !isAllSaved() && !(running.current && edits.current.made === edits.current.sent),
    getSave: () => (isAllSaved() ? undefined : running.current),
    ask(leave) {
      // A save that was under way may have ended while the question stood
      const saveFirst = async () => (isAllSaved() || (await save())) && leave();
      askToSave(savesOnLeaving ? () => void saveFirst() : undefined, leave);
    },
  });

  return {
    fields,
    changes,
    hasChanges,
    isSaving,
    change(more) {
      edits.current.made++;
      setTyped((latest) => ({ fields: { ...over(latest), ...more }, over: known }));
    },
    reset() {
      edits.current.saved = edits.current.made;
      setTyped(undefined);
      setUnconfirmed(undefined);
    },
    leave: (goOn) => (hasChanges ? leaveSafely(goOn) : goOn()),
    save,
  };
}

function differing<Fields extends object>(fields: Fields, known: Fields): Partial<Fields> {
  const entries = Object.entries(fields).filter(([name, value]) => !isEqual(value, Reflect.get(known, name)));
  return Object.fromEntries(entries) as Partial<Fields>;
}
