import { useId, useLayoutEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

import { useSheetPresenter } from './BottomModalLayer';
import type { BottomModalSheetProps } from './BottomModalSheet';

export interface BottomModalProps extends Omit<
  BottomModalSheetProps,
  'scrollable' | 'onCloseHandlePress' | 'onDismiss' | 'covered' | 'leaving'
> {
  open: boolean;
  /** Whether the body scrolls inside the sheet: by default when there are snap points. */
  scrollable?: boolean;
  /** The user closed the sheet; the owner answers by clearing `open`. Never called when the owner closes it. */
  onClose?: () => void;
}

/** A sheet that slides up over the whole screen. */
export function BottomModal({ open, onClose, scrollable, ...sheetProps }: BottomModalProps) {
  const presenter = useSheetPresenter();
  const owner = useId();
  /** Closed by the user: it stays closed until its owner has cleared `open`. */
  const dismissed = useRef(false);

  useLayoutEffect(() => {
    if (open && !dismissed.current) {
      presenter.present(owner, {
        ...sheetProps,
        scrollable: scrollable ?? !!sheetProps.snapPoints,
        onCloseHandlePress: onClose,
        onDismiss: () => {
          if (dismissed.current) return;
          dismissed.current = true;
          presenter.close(owner);
          onClose?.();
        },
      });
    }
  });

  useLayoutEffect(() => {
    if (!open) return;
    Keyboard.dismiss();
    return () => {
      dismissed.current = false;
      presenter.close(owner);
    };
  }, [open, owner, presenter]);

  return null;
}
