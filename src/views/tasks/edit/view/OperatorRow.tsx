import { StyleSheet } from 'react-native';

import { StaffRoleIcon } from '@/components/pictures/StaffRoleIcon';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import type { Operator } from '../form/EditTaskFormState';
import { FormRow } from './FormRow';

interface OperatorRowProps {
  operator?: Operator;
  isValid: boolean;
  onPress?: () => void;
}

/** Whom the activity is assigned to. */
export function OperatorRow({ operator, isValid, onPress }: OperatorRowProps) {
  return (
    <>
      <FormRow
        picture={
          operator?.type === 'Staff' ? (
            <UserAvatar
              size={45}
              showDropOutRisk={false}
              disablePopover
              pictureUrl={operator.pictureUrl}
              placeholderText={TextUtils.getUserPicturePlaceholderText(
                operator.lastName,
                operator.firstName,
                operator.text,
              )}
            />
          ) : (
            <StaffRoleIcon />
          )
        }
        caption={I18nService.t('S96')}
        text={operator?.text ?? ''}
        onPress={onPress}
      />
      {!isValid && (
        <Typography variant="caption" role="alert" style={[severalLines, styles.error]}>
          {I18nService.t('S453')}
        </Typography>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  error: { paddingHorizontal: 16, paddingVertical: 8, color: Theme.error.main },
});
