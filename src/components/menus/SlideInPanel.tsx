import { type ReactNode, useEffect, useRef } from 'react';

import { PopupMenu, type PopupMenuHandle, type PopupMenuProps } from './PopupMenu';

export interface SlideInPanelProps extends Pick<PopupMenuProps, 'accessibilityLabel'> {
  open: boolean;
  /** The user has closed it, beside the panel or with the back button. Never called when the owner closes it. */
  onClose: () => void;
  /** Made anew at each opening. */
  children: ReactNode;
}

/** A popup menu without a trigger, which stands while its owner says so. */
export function SlideInPanel({ open, accessibilityLabel, onClose, children }: SlideInPanelProps) {
  const menu = useRef<PopupMenuHandle>(null);

  useEffect(() => {
    if (open) menu.current?.open();
    else menu.current?.close();
  }, [open]);

  return (
    <PopupMenu ref={menu} accessibilityLabel={accessibilityLabel} onClose={() => open && onClose()}>
      {children}
    </PopupMenu>
  );
}
