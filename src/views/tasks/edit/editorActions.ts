/*
 * Builds the callbacks that the form's view calls and keeps no state of its own. A callback either
 * opens a search list and turns what was picked into a form change, or passes a value on at once.
 * Date, live event, type and contacts go through `checkedChanges`, while sub-type, measurement,
 * test and operator go straight to the editor's `change`. Form changes are handed over as
 * functions of the form, not as finished forms, so they don't carry along a copy from before the
 * list was opened.
 */
import { openContactSearch } from '@/components/searchlist/openContactSearch';
import { texts } from '@/i18n/texts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ActivityEditor } from './ActivityEditor';
import { checkedChanges, type CheckingScreen } from './checks/checkedChanges';
import { chooseOperator } from './choosers/chooseOperator';
import { chooseFunctionalTest, chooseMeasurement, chooseSubType, chooseType } from './choosers/chooseType';
import { searchListOpener } from './choosers/openSearchList';
import { type ActivityContact, subTypesOf } from './form/ActivityForm';
import { opensDone, toActivityContact, withDay } from './form/newForm';
import { withType } from './form/typeChange';
import { savingActions, type SavingScreen } from './saving/savingActions';
import type { EditorActions } from './view/EditorActions';

export interface EditorScreen extends CheckingScreen, SavingScreen {
  onSubTypePassed: () => void;
}

/** What the form can ask for, put together from what can be chosen, checked and saved. */
export function editorActions(editor: ActivityEditor, screen: EditorScreen): EditorActions {
  // `change` is taken off the editor and called on its own, so it has to work without `this`.
  const { change, params } = editor;
  const openList = searchListOpener(!!params.modalType);
  const checked = checkedChanges(editor, screen);

  const searchContact = (onChosen: (contact: ActivityContact) => void) =>
    openContactSearch({
      onlyMine: !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
      onContactSelected: (contact) => onChosen(toActivityContact(contact)),
      openList,
    });

  return {
    ...savingActions(editor, screen),
    change,
    onDateChange: (date) => void checked.choose('date', withDay(params, date)),
    onLiveEventChange: (liveEvent) => void checked.choose('liveEvent', (form) => ({ ...form, liveEvent })),

    // Before the lists have arrived a tap does nothing. The lists held at the tap serve both the
    // choice and `withType`, but `opensDone` is worked out from the date of the form being
    // changed.
    goToSearchTaskTypes() {
      const { lists } = editor.activity;
      if (!lists) return;
      chooseType(
        openList,
        lists.types,
        (type) =>
          void checked.choose('type', (form) =>
            withType(type, { lists, opensDone: opensDone(params, form.date) })(form),
          ),
      );
    },
    goToSearchTaskSubTypes: () =>
      chooseSubType(
        openList,
        subTypesOf(editor.activity.form.activityType),
        (subType) => change((form) => ({ ...form, subType })),
        screen.onSubTypePassed,
      ),
    goToSearchMeasurementType: () =>
      chooseMeasurement(openList, (measurementType) => change((form) => ({ ...form, measurementType }))),
    goToSearchFunctionalTestType: () =>
      chooseFunctionalTest(openList, (functionalTestType) =>
        change((form) => ({ ...form, functionalTestType })),
      ),
    // Needs the lists as well as a type, because the choice of operators depends on both.
    goToSearchOperator() {
      const { lists, form } = editor.activity;
      if (!lists || !form.activityType) return;
      chooseOperator(openList, form.activityType, lists, (operator) =>
        change((latest) => ({ ...latest, operator })),
      );
    },

    goToSearchSetMember: () => searchContact(checked.setContact),
    // The limit is checked before the search opens: with a maximum of 5, four members still lead
    // to the search and five to the error. No type, or a type without a maximum, counts as 1.
    goToSearchAddMember() {
      const { members, activityType } = editor.activity.form;
      if (members.length >= (activityType?.maxNumberOfMembers ?? 1))
        NotificationService.showError(t(texts.enrolledMembersAtMaximum));
      else searchContact((contact) => void checked.addContact(contact));
    },
    goToSearchChangeMember: (replaced) =>
      searchContact((contact) => void checked.replaceContact(replaced, contact)),
    onRemoveMember: checked.removeContact,
  };
}
