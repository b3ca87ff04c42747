import { useCallback, useId, useLayoutEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

import { useIsScreenShown } from '@/services/navigation/useIsScreenShown';

import { useSheetPresenter } from './BottomModalLayer';
import type { BottomModalSheetProps } from './BottomModalSheet';
import { rememberFocus } from '../touch/rememberFocus';

export interface BottomModalProps extends Omit<
  BottomModalSheetProps,
  'scrollable' | 'onCloseHandlePress' | 'onDismiss' | 'hidden' | 'covered' | 'leaving'
> {
  open: boolean;
  /** Whether the body scrolls inside the sheet: by default when there are snap points. */
  scrollable?: boolean;
  /** The user closed the sheet; the owner answers by clearing `open`. Never called when the owner closes it. */
  onClose?: () => void;
}

/** A sheet that slides up over the whole screen. Under another screen it waits, with what was typed into it. */
export function BottomModal({ open, onClose, scrollable, ...sheetProps }: BottomModalProps) {
  const presenter = useSheetPresenter();
  const owner = useId();
  const hidden = !useIsScreenShown();
  /** Closed by the user: it stays closed until its owner has cleared `open`. */
  const dismissed = useRef(false);

  // The sheet gets the same two callbacks at every drawing: new ones would cut off a drag that is under way.
  const latestOnClose = useRef(onClose);
  const reportClosing = useCallback(() => latestOnClose.current?.(), []);
  const dismiss = useCallback(() => {
    if (dismissed.current) return;
    dismissed.current = true;
    presenter.close(owner);
    reportClosing();
  }, [owner, presenter, reportClosing]);

  useLayoutEffect(() => {
    latestOnClose.current = onClose;
    if (!open || dismissed.current) return;
    presenter.present(owner, {
      ...sheetProps,
      scrollable: scrollable ?? !!sheetProps.snapPoints,
      hidden,
      onCloseHandlePress: reportClosing,
      onDismiss: dismiss,
    });
  });

  useLayoutEffect(() => {
    if (!open) return;
    Keyboard.dismiss();
    const returnFocus = rememberFocus();
    return () => {
      dismissed.current = false;
      presenter.close(owner);
      returnFocus();
    };
  }, [open, owner, presenter]);

  return null;
}
