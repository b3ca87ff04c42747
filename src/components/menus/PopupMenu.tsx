import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ComponentType,
  type ReactNode,
  type Ref,
} from 'react';
import { Animated, Easing, Keyboard, Modal, Pressable, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { useIsScreenShown } from '@/services/navigation/useIsScreenShown';

import { DoubleTapShield } from '../touch/DoubleTapShield';
import { SlideInMenu } from './SlideInMenu';
import { hasNativeDriver } from '../theme/animation';
import { CommonStyles } from '../theme/older/CommonStyles';
import { touchAreaAround } from '../touch/touchArea';

const OPENING_MS = 225;
const CLOSING_MS = 195;
const LOWEST_TRIGGER = 30;

export interface PopupMenuHandle {
  open(): void;
  close(): void;
  isOpen(): boolean;
}

/** Places the panel on the screen and moves it in and out. */
export interface PopupMenuRendererProps {
  /** 0 while the panel is away, 1 while it stands. */
  progress: Animated.Value;
  children: ReactNode;
}

const PopupMenuContext = createContext<Pick<PopupMenuHandle, 'close'>>({ close: () => undefined });

/** Lets a button inside a panel close the menu. */
export const usePopupMenu = () => use(PopupMenuContext);

export interface PopupMenuProps {
  ref?: Ref<PopupMenuHandle>;
  /** What the panel is called. */
  accessibilityLabel?: string;
  /** Opens the menu at a tap. A menu without one is opened through its handle. */
  trigger?: ReactNode;
  renderer?: ComponentType<PopupMenuRendererProps>;
  onOpen?: () => void;
  /** The panel has gone, whatever closed it. */
  onClose?: () => void;
  /** The panel; it is made anew at each opening. */
  children: ReactNode;
}

/** A panel over the whole app. It closes at a tap beside it, on the back button, from inside and with its screen. */
export function PopupMenu({
  ref,
  accessibilityLabel,
  trigger,
  renderer: Renderer = SlideInMenu,
  onOpen,
  onClose,
  children,
}: PopupMenuProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const [stage, setStage] = useState<'away' | 'shown' | 'leaving'>('away');
  const visible = stage !== 'away';
  const isOpen = useRef(false);

  const reportClosed = useEffectEvent(() => onClose?.());
  useEffect(() => (visible ? () => reportClosed() : undefined), [visible]);

  const move = (toValue: 0 | 1, onEnd?: () => void) =>
    Animated.timing(progress, {
      toValue,
      duration: toValue ? OPENING_MS : CLOSING_MS,
      easing: toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver: hasNativeDriver,
    }).start(onEnd);

  const open = () => {
    if (isOpen.current) return;
    isOpen.current = true;
    // The keyboard of iPhones would stay, and cover the panel
    Keyboard.dismiss();
    setStage('shown');
    move(1);
    onOpen?.();
  };

  const close = () => {
    if (!isOpen.current) return;
    isOpen.current = false;
    setStage('leaving');
    move(0, () => {
      if (!isOpen.current) setStage('away');
    });
  };

  useImperativeHandle(ref, () => ({ open, close, isOpen: () => isOpen.current }));

  return (
    <>
      {trigger && (
        <Pressable
          role="button"
          {...touchAreaAround(LOWEST_TRIGGER)}
          onPress={open}
          style={({ pressed }) => pressed && styles.pressedTrigger}
        >
          <View style={styles.untouchable}>{trigger}</View>
        </Pressable>
      )}
      {visible && (
        <Modal
          aria-label={accessibilityLabel}
          transparent
          statusBarTranslucent
          navigationBarTranslucent
          animationType="none"
          onRequestClose={close}
        >
          <PopupMenuContext value={{ close }}>
            <CloseWithScreen />
            <View
              collapsable={false}
              style={[StyleSheet.absoluteFill, stage === 'leaving' && styles.untouchable]}
            >
              <Animated.View style={[StyleSheet.absoluteFill, { opacity: progress }]}>
                <Pressable
                  role="button"
                  aria-label={t(texts.close)}
                  onPress={close}
                  style={[StyleSheet.absoluteFill, CommonStyles.filtersMenuBackdrop]}
                />
              </Animated.View>
              <Renderer progress={progress}>{children}</Renderer>
              <DoubleTapShield />
            </View>
          </PopupMenuContext>
        </Modal>
      )}
    </>
  );
}

/** Follows the screen while the menu is open: a list has a menu in each of its rows. */
function CloseWithScreen() {
  const { close } = usePopupMenu();
  const isScreenShown = useIsScreenShown();
  useEffect(() => {
    if (!isScreenShown) close();
  }, [isScreenShown, close]);
  return null;
}

const styles = StyleSheet.create({
  pressedTrigger: { opacity: 0.5 },
  // A trigger may hold controls of its own; the tap belongs to the menu.
  untouchable: { pointerEvents: 'none' },
});
