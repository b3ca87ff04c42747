import type { ActivityContact, FormChange } from '../form/ActivityForm';

/** What the form asks for. One record that never changes, so that only changed parts are drawn anew. */
export interface EditorActions {
  /** For all that only the form itself has to know. */
  change: (change: FormChange) => void;
  onDateChange: (date: Date) => void;
  onLiveEventChange: (liveEvent: boolean) => void;
  goToSearchTaskTypes: () => void;
  goToSearchTaskSubTypes: () => void;
  goToSearchMeasurementType: () => void;
  goToSearchFunctionalTestType: () => void;
  goToSearchOperator: () => void;
  goToSearchSetMember: () => void;
  goToSearchAddMember: () => void;
  goToSearchChangeMember: (contact: ActivityContact) => void;
  onRemoveMember: (contact: ActivityContact) => void;
  /** Closes the form when it is saved, or leaves it by the way that is given. */
  onSubmit: (leave?: () => void) => void;
  onDelete: () => void;
}
