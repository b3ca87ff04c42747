import CircleCheck from 'lucide-react-native/icons/circle-check';
import Info from 'lucide-react-native/icons/info';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import type { BannerNotificationItem } from '@/services/notices';

import { ButtonBase } from '../buttons/ButtonBase';
import { hasNativeDriver } from '../theme/animation';
import { color } from '../theme/color';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

const inColor = (accent: string, Icon: IconDrawing) => ({
  accent,
  panel: color(accent, 0.2),
  Icon,
  icon: accent,
  title: Theme.text.primary,
});

const schemes = {
  default: {
    accent: Theme.text.primary,
    panel: Theme.text.primary,
    Icon: undefined,
    icon: Theme.background.default,
    title: color(Theme.background.default, 0.7),
  },
  success: inColor(Theme.success.main, CircleCheck),
  error: inColor(Theme.error.main, Info),
};

const STAY = 6000;

/** For as long, a tap goes to what the finger was on its way to: the notice has only just come in over it. */
const FIRST_MOMENT = 1000;

export interface BannerNotificationProps extends BannerNotificationItem {
  /** Where the banner waits before it comes in, upwards from its place. */
  offset: number;
  delay: number;
  onRemoveNotification: (id: string) => void;
}

/** One notice: slides in, stays a while and leaves, or goes at a tap. */
export function BannerNotification({
  id,
  title,
  variant = 'default',
  Icon,
  autoHide = true,
  cta,
  offset,
  delay,
  onRemoveNotification,
}: BannerNotificationProps) {
  const [displacement] = useState(() => new Animated.Value(offset));
  const [hasCome, setHasCome] = useState(false);
  const [isNew, setIsNew] = useState(true);

  // When a notice above leaves, one that still waits comes sooner; one that stands moves up, and does not start anew
  useEffect(() => {
    if (hasCome) return;
    const timer = setTimeout(() => setHasCome(true), delay);
    return () => clearTimeout(timer);
  }, [hasCome, delay]);

  useEffect(() => {
    if (!hasCome) return;
    const timer = setTimeout(() => setIsNew(false), FIRST_MOMENT);
    const slideIn = Animated.spring(displacement, {
      toValue: 0,
      tension: -5,
      friction: 7,
      useNativeDriver: hasNativeDriver,
    });
    const slideOut = Animated.timing(displacement, {
      toValue: -100,
      duration: 300,
      useNativeDriver: hasNativeDriver,
    });

    const run = Animated.sequence([slideIn, ...(autoHide ? [Animated.delay(STAY), slideOut] : [])]);
    run.start(({ finished }) => {
      if (finished && autoHide) onRemoveNotification(id);
    });
    return () => {
      clearTimeout(timer);
      run.stop();
    };
  }, [hasCome, displacement, autoHide, id, onRemoveNotification]);

  const scheme = schemes[variant];
  const ShownIcon = Icon ?? scheme.Icon;

  const handlePress = () => {
    cta?.action?.();
    onRemoveNotification(id);
  };

  return (
    <Animated.View
      style={[
        styles.banner,
        { transform: [{ translateY: displacement }], pointerEvents: isNew ? 'none' : 'auto' },
      ]}
    >
      <ButtonBase
        role="alert"
        accessibilityLabel={title}
        onPress={handlePress}
        style={[styles.stripe, { backgroundColor: scheme.accent }]}
      >
        <View style={styles.body}>
          <View style={[styles.panel, { backgroundColor: scheme.panel }]}>
            {ShownIcon && (
              <>
                <ShownIcon size={20} color={scheme.icon} />
                <Spacing size={2} horizontal />
              </>
            )}
            <Typography variant="subtitlem" style={[styles.title, { color: scheme.title }]}>
              {title}
            </Typography>
            {!!cta?.label && (
              <Typography variant="button" uppercase style={{ color: scheme.title }}>
                {cta.label}
              </Typography>
            )}
          </View>
        </View>
      </ButtonBase>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: { marginHorizontal: 16 },
  /** Shows at the left of the body that lies on it. */
  stripe: { paddingLeft: 4 },
  body: {
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.background.default,
    boxShadow: `0 4px 10px ${color(Theme.text.primary, 0.3)}`,
  },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingVertical: 8,
    paddingHorizontal: 24,
    borderRadius: Theme.borderRadius,
  },
  // In a browser a long word would push the icon together.
  title: { flex: 1, minWidth: 0, marginRight: 8 },
});
