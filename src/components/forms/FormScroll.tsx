import {
  createContext,
  type ReactElement,
  type ReactNode,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import {
  type RefreshControlProps,
  type ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';

import { FieldScroll } from '@/device/keyboard';

import { LayoutMetrics } from '../theme/metrics';

/** The rows of the form that are marked as wrong. */
const MarkedRows = createContext<Set<View>>(new Set());

export interface FormScrollProps {
  /** At the start, and whenever this changes, the first row that is marked as wrong is scrolled into sight. */
  shownErrors?: unknown;
  refreshControl?: ReactElement<RefreshControlProps>;
  children: ReactNode;
}

/** The page on which a form lies: it keeps the field in focus above the keyboard. */
export function FormScroll({ shownErrors, refreshControl, children }: FormScrollProps) {
  const [marked] = useState(() => new Set<View>());
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  // Clear of the notice at the top that says what is wrong
  const clearance = useWindowDimensions().height / 3;

  useEffect(() => {
    const tops: number[] = [];
    for (const row of marked)
      row.measureLayout(content.current!, (_left, top) => {
        tops.push(top);
        if (tops.length === marked.size)
          scroll.current?.scrollTo({ y: Math.max(0, Math.min(...tops) - clearance), animated: true });
      });
  }, [shownErrors, marked, clearance]);

  return (
    <FieldScroll ref={scroll} refreshControl={refreshControl} contentContainerStyle={styles.content}>
      <MarkedRows value={marked}>
        <View ref={content}>{children}</View>
      </MarkedRows>
    </FieldScroll>
  );
}

/** Tells the form of a row that is marked as wrong. */
export function useMarkedRow(isMarked: boolean) {
  const marked = useContext(MarkedRows);
  const row = useRef<View>(null);
  useEffect(() => {
    const view = row.current;
    if (!isMarked || !view) return;
    marked.add(view);
    return () => void marked.delete(view);
  }, [isMarked, marked]);
  return row;
}

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingBottom: 24 + LayoutMetrics.bottomAreaHeight },
});
