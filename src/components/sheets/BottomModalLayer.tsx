import { createContext, Fragment, type ReactNode, useContext, useMemo, useState } from 'react';
import { View } from 'react-native';

import { BottomModalSheet, type BottomModalSheetProps } from './BottomModalSheet';
import { SLIDE_DURATION } from './useSheetControl';
import { DoubleTapGuard, DoubleTapShield } from '../touch/DoubleTapShield';
import { outOfReach } from '../touch/outOfReach';
import { LayoutStyles } from '../theme/LayoutStyles';
import { useBackPress } from '../touch/useBackPress';

type SheetContent = Omit<BottomModalSheetProps, 'covered' | 'leaving'>;

interface PresentedSheet {
  key: number;
  owner: string;
  content: SheetContent;
  /** On its way out: still drawn, but it takes no touches and no longer follows its owner. */
  leaving: boolean;
}

interface SheetPresenter {
  /** Shows the owner's sheet, or draws it anew when it is shown already. */
  present: (owner: string, content: SheetContent) => void;
  close: (owner: string) => void;
}

const SheetPresenterContext = createContext<SheetPresenter | null>(null);

let lastKey = 0;

/**
 * The place where sheets are presented: over everything inside it. One stands at the app's root, and one in each
 * screen that the phone presents as a modal, since that lies above the root.
 *
 * What is drawn in a sheet hangs here in the tree: it doesn't see the contexts of the screen that opened it.
 */
export function BottomModalLayer({ children }: { children: ReactNode }) {
  const [sheets, setSheets] = useState<PresentedSheet[]>([]);

  const presenter = useMemo<SheetPresenter>(() => {
    const isShownFor = (owner: string) => (sheet: PresentedSheet) => sheet.owner === owner && !sheet.leaving;
    return {
      present: (owner, content) =>
        setSheets((current) =>
          current.some(isShownFor(owner))
            ? current.map((sheet) => (isShownFor(owner)(sheet) ? { ...sheet, content } : sheet))
            : [...current, { key: ++lastKey, owner, content, leaving: false }],
        ),
      close: (owner) => {
        setSheets((current) =>
          current.map((sheet) => (isShownFor(owner)(sheet) ? { ...sheet, leaving: true } : sheet)),
        );
        setTimeout(
          () => setSheets((current) => current.filter((sheet) => !(sheet.owner === owner && sheet.leaving))),
          SLIDE_DURATION,
        );
      },
    };
  }, []);

  const top = sheets.findLast(({ leaving, content }) => !leaving && !content.hidden);
  useBackPress(top?.content.onDismiss);

  return (
    <SheetPresenterContext value={presenter}>
      <View style={LayoutStyles.fullflex} {...outOfReach(!!top)}>
        <DoubleTapGuard>{children}</DoubleTapGuard>
      </View>
      {sheets.map((sheet) => (
        <Fragment key={sheet.key}>
          <BottomModalSheet {...sheet.content} covered={sheet !== top} leaving={sheet.leaving} />
          {sheet.leaving && <DoubleTapShield />}
        </Fragment>
      ))}
    </SheetPresenterContext>
  );
}

export function useSheetPresenter(): SheetPresenter {
  const presenter = useContext(SheetPresenterContext);
  if (!presenter) throw new Error('A sheet needs a BottomModalLayer above it');
  return presenter;
}
