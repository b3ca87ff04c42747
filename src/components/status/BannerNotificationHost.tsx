import { type ReactNode, type Ref, useCallback, useImperativeHandle, useState } from 'react';
import { AccessibilityInfo, Platform, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import type { BannerHost, BannerNotificationItem } from '@/services/notices';

import { BannerNotification } from './BannerNotification';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';

interface ShownNotice extends BannerNotificationItem {
  /** The notices that have said the same while it stood: it goes when one of them is taken back. */
  repeats: string[];
}

/** The stack of the app's notices, over everything else. */
export function BannerNotificationHost({ ref }: { ref?: Ref<BannerHost> }) {
  const [stack, setStack] = useState<ShownNotice[]>([]);

  const remove = useCallback((id: string) => {
    setStack((current) => current.filter((item) => item.id !== id && !item.repeats.includes(id)));
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      addNotification: (item) => {
        setStack((current) => {
          const first = current.find((shown) => saysTheSame(shown, item));
          if (!first) return [...current, { ...item, repeats: [] }];
          const repeated = { ...first, repeats: [...first.repeats, item.id] };
          return current.map((shown) => (shown === first ? repeated : shown));
        });
        AccessibilityInfo.announceForAccessibility(item.title);
      },
      removeNotification: remove,
    }),
    [remove],
  );

  if (stack.length === 0) return null;
  return (
    <AboveNativeModals>
      <View style={styles.host}>
        <View style={LayoutStyles.safeAreaViewTop} />
        <Spacing size={2} />
        {stack.map((item, place) => (
          <View key={item.id} style={styles.place}>
            <BannerNotification {...item} {...entry(place)} onRemoveNotification={remove} />
            <Spacing size={2} />
          </View>
        ))}
      </View>
    </AboveNativeModals>
  );
}

/** Whether one notice repeats another. One with an action never does. */
const saysTheSame = (one: BannerNotificationItem, other: BannerNotificationItem) =>
  one.title === other.title &&
  one.variant === other.variant &&
  one.autoHide === other.autoHide &&
  !one.cta?.action &&
  !other.cta?.action;

/** An iPhone presents modal screens above the app's root, where this host is drawn. */
function AboveNativeModals({ children }: { children: ReactNode }) {
  if (Platform.OS !== 'ios') return children;
  return <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>;
}

/** Later notices start from higher up, and so late that the one above can be read first. */
function entry(place: number): { offset: number; delay: number } {
  return { offset: -160 * (place + 1), delay: place === 0 ? 100 : 2000 * (place + 1) };
}

const styles = StyleSheet.create({
  host: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1000, pointerEvents: 'box-none' },
  place: { pointerEvents: 'box-none' },
});
