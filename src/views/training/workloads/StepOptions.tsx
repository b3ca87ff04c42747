/*
 * Draws a button that opens a bottom sheet with the actions for one set. The open state lives
 * here, while copying and deleting are left to the handlers from the props, which get the set's
 * id. Each entry closes the sheet before it calls its handler.
 */
import Copy from 'lucide-react-native/icons/copy';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Trash from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';

import { IconButton } from '@/components/buttons/IconButton';
import { BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

export interface StepOptionsProps {
  /** "Set 2", for those who can't see where it stands. */
  name: string;
  id: string;
  disabled: boolean;
  /**
   * Only greys the copy entry out. Whether it is listed at all depends on `onNormalizeSteps`.
   */
  canCopy: boolean;
  /**
   * False keeps the delete entry in the list, but disabled.
   */
  canRemove: boolean;
  /** Without it a set can't be copied at all. */
  onNormalizeSteps?: (id: string) => void;
  onDeleteStep: (id: string) => void;
}

/** What can be done with a set, behind a button at its end. */
export function StepOptions({
  name,
  id,
  disabled,
  canCopy,
  canRemove,
  onNormalizeSteps,
  onDeleteStep,
}: StepOptionsProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  // Wraps a handler for use as an entry of the sheet, so that the caller has neither to close the
  // sheet nor to remember which set it was opened for.
  const choose = (handler: (id: string) => void) => () => {
    close();
    handler(id);
  };
  // The sheet is mounted only while it is open, so a long table doesn't carry a hidden sheet for
  // each row.
  return (
    <>
      <IconButton
        Icon={EllipsisVertical}
        accessibilityLabel={`${name}: ${t(texts.moreOptions)}`}
        size="xs"
        color="transparent"
        disabled={disabled}
        onPress={() => setIsOpen(true)}
      />
      {isOpen && (
        <BottomModalOptions
          open
          onClose={close}
          options={[
            ...(onNormalizeSteps
              ? [
                  {
                    id: 'normalizeStep',
                    Icon: Copy,
                    title: t(texts.copy),
                    disabled: !canCopy,
                    handler: choose(onNormalizeSteps),
                  },
                ]
              : []),
            {
              id: 'delete',
              Icon: Trash,
              title: t(texts.delete),
              delete: true,
              disabled: !canRemove,
              handler: choose(onDeleteStep),
            },
          ]}
        />
      )}
    </>
  );
}
