import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { permissions } from '@/services/domain/staff';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { loadExpiredTasks, loadTodoAndClasses } from './loadActivities';
import { ToDo } from './ToDo';
import { TodoRefresh } from './TodoRefresh';
import { readToDoViewState, saveToDoViewState, type ToDoViewState } from './toDoViewState';

/** How long the refresh mark shows after a change of the filters. */
const FILTERING_MS = 350;

/**
 * A missing facilities list counts as empty; the switch needs at least two facilities. Filter, new
 * activity and task lists hang on one and the same permission.
 */
function readRights() {
  const { staff, facilities = [] } = RepositoryService.getLoggedStaff();
  const mayManageAppointments = PermissionsUtils.userCanManageAppointments();
  return {
    facilityName: staff?.facilityData.name ?? '',
    showSwitchFacility: facilities.length > 1,
    showFilter: mayManageAppointments,
    showAddTask: mayManageAppointments,
    showTaskList: mayManageAppointments,
    showWhosin: RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits),
    canViewAllContacts: RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
  };
}

/** The home tab: what there is to do today. */
export function ToDoContainer() {
  // Read once on mounting, so changed permissions show after the next mount.
  const [rights] = useState(readRights);
  const [stored] = useState(readToDoViewState);
  const [changed, setChanged] = useState<ToDoViewState>();
  const [refreshing, setRefreshing] = useState(false);
  const [isSwiping, setIsSwiping] = useState(false);
  // changed stays undefined until the first choice, which keeps the effect below from publishing
  // and saving on mount.
  const preference = changed ?? stored;

  // One instance for the component's life keeps start the same function; a new one on each render
  // would make useFocusEffect stop and start again.
  const [refresh] = useState(() => new TodoRefresh());
  useFocusEffect(refresh.start);

  // The lists load anew once they have been given the changed filters
  useEffect(() => {
    if (!changed) return;
    EventAggregatorService.publishRefreshTodo();
    // A second choice within the 350 ms clears this timer, so the mark ends 350 ms after the last
    // one.
    const timer = setTimeout(() => setRefreshing(false), FILTERING_MS);
    void saveToDoViewState(changed).then(refresh.markUpdated);
    return () => clearTimeout(timer);
  }, [changed, refresh]);

  return (
    <ToDo
      {...rights}
      preference={preference}
      isSwiping={isSwiping}
      refreshing={refreshing}
      loadTodoAndClasses={loadTodoAndClasses}
      loadExpiredTasks={loadExpiredTasks}
      onChangePreference={(filter, value) => {
        setRefreshing(true);
        setChanged({ filters: { ...preference.filters, [filter]: value } });
      }}
      onRefresh={EventAggregatorService.publishRefreshTodo}
      onAddTask={() => NavigationService.goToAddTask()}
      onSwitchFacility={() => NavigationService.goToSwitchFacility()}
      onSwipeStart={() => setIsSwiping(true)}
      onSwipeRelease={() => setIsSwiping(false)}
    />
  );
}
