/*
 * Loads an availability, or the suggestion for a new one, and runs its editor until the screen
 * closes. The outer component turns the route into a loaded record; the inner one keeps the draft,
 * saves or deletes it, and goes back when that is done. A record that has vanished meanwhile
 * counts as an ending too, while other failures leave the form open.
 */
import { useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RecordGone } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';
import { useRecord } from '@/services/records/useRecord';

import type { OpenAvailability } from './availabilityForm';
import { availabilitySaver, deleteAvailability, loadAvailability } from './availabilityRequests';
import { openRoleSearch, openWhoCanBookSearch } from './choiceLists';
import { EditStaffAvailability } from './EditStaffAvailability';

/** A new availability, or an existing one that is changed or deleted. */
export function EditStaffAvailabilityContainer({ route }: ScreenProps<MainRoutes, 'editStaffAvailability'>) {
  // An empty id counts as none, so it opens a new availability as well.
  const id = route.params?.staffAvailabilityId || null;
  const record = useRecord(`availability ${id}`, () => loadAvailability(id));
  const title = t(id ? texts.editAvailability : texts.newAvailability);

  return (
    <WhenLoaded record={record} header={<Header title={title} showBackButton />}>
      {(availability) => <Editor id={id} title={title} routeKey={route.key} {...availability} />}
    </WhenLoaded>
  );
}

/** Deleted on another device: the user hears of it, and the form closes. */
function endWhereGone(error: unknown): void {
  // Other errors go on to whoever handles failures of the save or the deletion. Swallowing this
  // one lets the caller carry on as if it had succeeded, which is what closes the form.
  if (!(error instanceof RecordGone)) throw error;
  NotificationService.showFailure(error);
}

interface EditorProps extends OpenAvailability {
  id: string | null;
  title: string;
  routeKey: string;
}

function Editor({ id, title, routeKey, initialForm, roleChoices, canChoosePlace }: EditorProps) {
  /** The availability is being deleted, or was saved: a tap while the screen slides away must start nothing else. */
  const [isEnding, setIsEnding] = useState(false);
  // Passed uncalled, so that React makes the saver for the first render and keeps it. A second try
  // has to go through the saver of the first one, or a new availability could be added twice.
  const [saveAvailability] = useState(availabilitySaver);
  const { fields, isSaving, change, reset, save } = useDraft(initialForm, async (form, _, before) => {
    await saveAvailability(form, before, id).catch(endWhereGone);
    // Reached after a save and also when the record is gone; a failed save throws before this line
    // and leaves the form usable.
    setIsEnding(true);
  });
  const close = () => NavigationService.goBack(routeKey);

  async function erase(availabilityId: string): Promise<void> {
    setIsEnding(true);
    try {
      await deleteAvailability(availabilityId).catch(endWhereGone);
      reset();
      close();
    } catch (error) {
      NotificationService.showFailure(error);
      // Only a failure unlocks the form; after a success it stays locked until the screen is gone.
      setIsEnding(false);
    }
  }
  const confirmDeletion = (availabilityId: string) =>
    NotificationService.showAlertPrompt(
      t(texts.deleteAvailability),
      t(texts.confirmDeleteAvailability),
      t(texts.delete),
      () => void erase(availabilityId),
    );

  return (
    <EditStaffAvailability
      title={title}
      form={fields}
      canChoosePlace={canChoosePlace}
      isRunning={isSaving || isEnding}
      onChange={change}
      onChooseRole={() => openRoleSearch(roleChoices, (role) => change({ role }))}
      onChooseWhoCanBook={() => openWhoCanBookSearch((whoCanBook) => change({ whoCanBook }))}
      onSave={() => void save().then((isSaved) => isSaved && close())}
      onDelete={id ? () => confirmDeletion(id) : undefined}
    />
  );
}
