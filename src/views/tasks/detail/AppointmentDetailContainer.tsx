/*
 * Connects the route of an appointment to its page. The route's parameters name an open record,
 * useActivityPage supplies its state and the handlers, and the page is drawn once the record has
 * loaded. The sheet for booking against the rules lies beside the page, and the record asks
 * through it.
 */
import { useEffect } from 'react';

import { useBookAnyway } from '@/components/sheets/useBookAnyway';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { appointmentTypes } from '@/services/domain/calendar';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useOpenRecord } from '@/services/records/useRecord';

import { ActivityDetail } from './ActivityDetail';
import { nameOfAppointment, OpenAppointment } from './OpenAppointment';
import { useActivityPage } from './useActivityPage';

export function AppointmentDetailContainer({ route }: ScreenProps<MainRoutes, 'serviceDetail'>) {
  const appointment = useOpenRecord(nameOfAppointment(route.params), () => new OpenAppointment(route.params));
  const { record, actions } = useActivityPage(appointment, route.params.isFromNotice);
  const [bookAnywaySheet, askToBookAnyway] = useBookAnyway();
  // The effect returns what askAboutRules returns, so React uses it as the cleanup when the page
  // closes.
  useEffect(() => appointment.askAboutRules(askToBookAnyway), [appointment, askToBookAnyway]);

  const edit = () => {
    // Read at the tap and not from the route, because an appointment that was booked anew has
    // another id than the one the page was opened with.
    const { id, partitionDate, bookingId, ...booked } = appointment.address;
    const { editDeletionGoBackTo } = route.params;
    const { service } = appointmentTypes;
    NavigationService.goToEditTask(service, id, partitionDate, editDeletionGoBackTo, bookingId, booked);
  };

  return (
    <WhenLoaded record={record}>
      {(loaded) => (
        <>
          <ActivityDetail
            {...actions}
            activity={appointment.describe(loaded)}
            refreshing={record.isLoading}
            onEdit={edit}
          />
          {bookAnywaySheet}
        </>
      )}
    </WhenLoaded>
  );
}
