/*
 * Draws the row that shows who does the activity, with an avatar for an operator of type Staff and
 * the role icon for any other operator or none.
 */
import { FormRow } from '@/components/forms/FormRow';
import { StaffRoleIcon } from '@/components/pictures/StaffRoleIcon';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import type { Operator } from '../form/ActivityForm';

interface OperatorRowProps {
  operator?: Operator;
  /**
   * Judged by the caller, which lets every operator pass while the lists are missing.
   */
  isValid: boolean;
  onPress?: () => void;
}

/** Whom the activity is assigned to. */
export function OperatorRow({ operator, isValid, onPress }: OperatorRowProps) {
  return (
    <FormRow
      picture={
        operator?.type === 'Staff' ? (
          <UserAvatar person={operator.person} size={45} showDropOutRisk={false} disablePopover />
        ) : (
          <StaffRoleIcon />
        )
      }
      label={t(texts.activityAssignedTo)}
      value={operator?.text}
      error={isValid ? undefined : t(texts.staffCannotPerformActivity)}
      onPress={onPress}
    />
  );
}
