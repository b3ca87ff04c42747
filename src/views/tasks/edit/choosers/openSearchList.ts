import { NavigationService } from '@/services/navigation/NavigationService';
import type { SearchListEntry, SearchListParams } from '@/services/navigation/searchListParams';

export type OpenList = <Entry extends SearchListEntry>(params: SearchListParams<Entry>) => void;

/** Where the editor itself is a modal, its lists open there too. A second tap on the way there opens nothing more. */
export const searchListOpener =
  (isModal: boolean): OpenList =>
  (params) => {
    if (isModal) {
      if (NavigationService.isCurrentView('performedWorkoutSessionScheduleAppointmentSearchList')) return;
      NavigationService.goToPerformedWorkoutSessionScheduleAppointmentSearchListModal({
        ...params,
        modal: true,
      });
    } else if (!NavigationService.isCurrentView('searchList')) {
      NavigationService.goToSearchList(params);
    }
  };
