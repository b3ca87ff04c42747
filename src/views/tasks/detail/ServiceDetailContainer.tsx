/*
 * Connects the page of an appointment with the OpenAppointment behind it: shows the record once it
 * is loaded, opens the editor, and lines up the bookings that the rules have refused.
 */
import { useEffect, useState } from 'react';

import { BookWarningModal } from '@/components/sheets/BookWarningModal';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { appointmentTypes } from '@/services/domain/calendar';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useOpenRecord } from '@/services/records/useRecord';

import { AppointmentDetail } from './AppointmentDetail';
import { nameOfAppointment, OpenAppointment, type RulesBroken } from './OpenAppointment';
import { useActivityPage } from './useActivityPage';

export function ServiceDetailContainer({ route }: ScreenProps<MainRoutes, 'serviceDetail'>) {
  // The route only gives the address to start from; the appointment keeps its own, which may
  // change while the page is open.
  const appointment = useOpenRecord(nameOfAppointment(route.params), () => new OpenAppointment(route.params));
  const { record, actions } = useActivityPage(appointment);
  // Several contacts may be refused, and a note is about one of them: the sheets come one after another
  const [refused, setRefused] = useState<RulesBroken[]>([]);
  // The first in line, or undefined when none waits. Closing drops it, so that of two refusals the
  // second moves up.
  const [broken] = refused;
  // The function that askAboutRules gives back serves as the cleanup: after leaving, refusals
  // become notices instead. The updater form of setRefused keeps refusals that arrive before the
  // next render.
  useEffect(
    () => appointment.askAboutRules((added) => setRefused((others) => [...others, added])),
    [appointment],
  );

  const edit = () => {
    // Read at the tap and not from the route, since the appointment may stand under other ids by
    // now.
    const { id, partitionDate, bookingId } = appointment.address;
    const { service } = appointmentTypes;
    NavigationService.goToEditTask(service, id, partitionDate, route.params.editDeletionGoBackTo, bookingId);
  };

  return (
    <WhenLoaded record={record}>
      {(loaded) => (
        <>
          <AppointmentDetail
            {...actions}
            activity={appointment.describe(loaded)}
            refreshing={record.isLoading}
            onEdit={edit}
          />
          <BookWarningModal
            key={broken?.contact.userId}
            open={!!broken}
            message={broken?.message}
            upselling={!!broken?.upselling}
            initialNote={broken?.note}
            onOverride={(note) => appointment.addMember(broken.contact, note)}
            onClose={() => setRefused(([, ...others]) => others)}
          />
        </>
      )}
    </WhenLoaded>
  );
}
