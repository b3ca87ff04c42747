import { useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { I18nService } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useRecord } from '@/services/records/useRecord';

import { useClosingAction } from '../useClosingAction';
import type { AvailabilityForm, OpenAvailability } from './availabilityForm';
import { deleteAvailability, loadAvailability, saveAvailability } from './availabilityRequests';
import { openRoleSearch, openWhoCanBookSearch } from './choiceLists';
import { EditStaffAvailability } from './EditStaffAvailability';

/** A new availability, or an existing one that is changed or deleted. */
export function EditStaffAvailabilityContainer({ route }: ScreenProps<MainRoutes, 'editStaffAvailability'>) {
  const id = route.params?.staffAvailabilityId || null;
  const record = useRecord(`availability ${id}`, () => loadAvailability(id));
  const title = I18nService.t(id ? 'S315' : 'S314');

  return (
    <WhenLoaded record={record} header={<Header title={title} showBackButton />}>
      {(availability) => <Editor id={id} title={title} routeKey={route.key} {...availability} />}
    </WhenLoaded>
  );
}

interface EditorProps extends OpenAvailability {
  id: string | null;
  title: string;
  routeKey: string;
}

function Editor({ id, title, routeKey, initialForm, roleChoices, canChoosePlace }: EditorProps) {
  const [form, setForm] = useState(initialForm);
  const change = (changes: Partial<AvailabilityForm>) => setForm((latest) => ({ ...latest, ...changes }));
  const [isRunning, run] = useClosingAction(routeKey);

  const confirmDeletion = (availabilityId: string) =>
    NotificationService.showAlertPrompt(
      I18nService.t('S316'),
      I18nService.t('S317'),
      I18nService.t('S279'),
      () => void run(() => deleteAvailability(availabilityId)),
    );

  return (
    <EditStaffAvailability
      title={title}
      form={form}
      canChoosePlace={canChoosePlace}
      isRunning={isRunning}
      onChange={change}
      onChooseRole={() => openRoleSearch(roleChoices, (role) => change({ role }))}
      onChooseWhoCanBook={() => openWhoCanBookSearch((whoCanBook) => change({ whoCanBook }))}
      onSave={() => void run(() => saveAvailability(form, id))}
      onDelete={id ? () => confirmDeletion(id) : undefined}
    />
  );
}
