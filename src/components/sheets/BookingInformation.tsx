/*
 * Draws an icon button together with the sheet that it opens, which explains in read-only form who
 * ignored the rules and with what note. The open state ties the two together: the button sets it,
 * and the sheet's onClose clears it.
 */
import NotesIcon from 'lucide-react-native/icons/notebook-text';
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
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
  // Has to be cleared in onClose. If it stayed true after the user had closed the sheet, the next
  // press would set true over true, nothing would change and the sheet would not come back.
  const [open, setOpen] = useState(false);
  // Either name may be undefined; both are handed on as they are, the last name first.
  const staffName = TextUtils.getUserDisplayName(bookedByStaffLastName, bookedByStaffFirstName);

  return (
    <>
      <IconButton
        Icon={NotesIcon}
        accessibilityLabel={t(texts.moreInfo)}
        size="2xs"
        color="secondary"
        round
        onPress={() => setOpen(true)}
      />
      <BottomModal open={open} title={t(texts.moreInfo)} onClose={() => setOpen(false)}>
        <Typography style={severalLines}>{t(texts.rulesIgnoredBy, staffName)}</Typography>
        <Spacing size={2} />
        <ReadOnlyField label={t(texts.notes)} value={notes} />
        <Spacing size={2} />
      </BottomModal>
    </>
  );
}
