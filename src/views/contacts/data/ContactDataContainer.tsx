/*
 * Opens the record of the contact named in the route, waits until it is loaded and then joins it
 * with a form for the page. Until there is data, only a header with a back button frames the
 * loading state. Refreshing calls load on the same record, whose new state comes back through
 * useStore.
 */
import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useOpenRecord } from '@/services/records/useRecord';
import { useStore } from '@/services/Store';

import { ContactData } from './ContactData';
import type { LoadedContactData } from './loadContactData';
import { nameOf, OpenContactData } from './OpenContactData';
import { useContactForm } from './useContactForm';

type Props = ScreenProps<MainRoutes, 'contactdata'>;

/** The personal data of a contact, to read and to change. */
export function ContactDataContainer({ route }: Props) {
  const { contactId, userId } = route.params;
  // The name holds the contact's id alone, so two screens of one contact ask for the same record.
  const record = useOpenRecord(nameOf(contactId), () => new OpenContactData(contactId, userId));
  const view = useStore(record);

  return (
    <WhenLoaded record={view} header={<Header showBackButton title={t(texts.personalData)} />}>
      {(data) => <LoadedContact route={route} record={record} data={data} />}
    </WhenLoaded>
  );
}

interface LoadedContactProps extends Props {
  record: OpenContactData;
  data: LoadedContactData;
}

/**
 * A component of its own, because the form's hook needs loaded data and hooks can't be called
 * conditionally in the container.
 */
function LoadedContact({ route, record, data }: LoadedContactProps) {
  const form = useContactForm(record, data, route.params, route.key);
  return (
    <ContactData
      data={data}
      form={form}
      refreshing={record.getCurrent().isLoading}
      onRefresh={() => void record.load()}
    />
  );
}
