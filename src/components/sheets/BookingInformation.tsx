import NotesIcon from 'lucide-react-native/icons/notebook-text';
import { useState } from 'react';

import { I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { BottomModal } from './BottomModal';
import { IconButton } from '../buttons/IconButton';
import { ReadOnlyField } from '../inputs/ReadOnlyField';
import { Spacing } from '../theme/Spacing';
import { severalLines, Typography } from '../theme/Typography';

export interface BookingInformationProps {
  notes: string;
  bookedByStaffLastName?: string;
  bookedByStaffFirstName?: string;
}

/** Beside a contact who was booked against the rules: a button that shows who did it, and why. */
export function BookingInformation({
  notes,
  bookedByStaffLastName,
  bookedByStaffFirstName,
}: BookingInformationProps) {
  const [open, setOpen] = useState(false);
  const staffName = TextUtils.getUserDisplayName(bookedByStaffLastName, bookedByStaffFirstName);

  return (
    <>
      <IconButton
        Icon={NotesIcon}
        accessibilityLabel={I18nService.t('S173')}
        size="2xs"
        color="secondary"
        round
        onPress={() => setOpen(true)}
      />
      <BottomModal open={open} title={I18nService.t('S173')} onClose={() => setOpen(false)}>
        <Typography style={severalLines}>{I18nService.t('S554', staffName)}</Typography>
        <Spacing size={2} />
        <ReadOnlyField label={I18nService.t('S106')} value={notes} />
        <Spacing size={2} />
      </BottomModal>
    </>
  );
}
