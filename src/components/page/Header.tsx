import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { IconButton, IconButtonSize } from '../buttons/IconButton';
import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Typography } from '../theme/Typography';
import { useGoBack } from '../touch/useGoBack';

interface HeaderIconAction {
  id: string;
  Icon: IconDrawing;
  /** What the button does, for those who can't see its icon. */
  accessibilityLabel: string;
  handler: () => void;
  disabled?: boolean;
}

interface HeaderElementAction {
  id: string;
  /** Drawn in the place of a button. */
  Component: ReactNode;
}

export type HeaderAction = HeaderIconAction | HeaderElementAction;

export interface HeaderProps {
  title?: ReactNode;
  showBackButton?: boolean;
  /** A cross on modal screens, else an arrow. */
  backButtonType?: 'back' | 'close';
  backButtonDisabled?: boolean;
  /** At the right end. */
  actions?: HeaderAction[];
  /** At the left end, in the place of a back button. */
  leftActions?: HeaderAction[];
  modal?: boolean;
  /** Lies over the screen's content. */
  absolute?: boolean;
  transparent?: boolean;
}

const BAR_HEIGHT = IconButtonSize.s.side;
const BAR_MARGIN = 16;
/** As far as it covers a page that lies under it. */
export const HEADER_HEIGHT = SafeAreaMetrics.safeAreaTopHeight + BAR_HEIGHT + 2 * BAR_MARGIN;
const LEAST_TITLE_WIDTH = 160;
const CROWDED = { side: IconButtonSize.xs.side, gap: 4 };

/** The bar at the top of a screen. */
export function Header({
  title,
  showBackButton = false,
  modal = false,
  backButtonType = modal ? 'close' : 'back',
  backButtonDisabled = false,
  actions = [],
  leftActions = [],
  absolute = false,
  transparent = false,
}: HeaderProps) {
  const goBack = useGoBack();
  const closes = backButtonType === 'close';
  const barWidth = useWindowDimensions().width - 2 * BAR_MARGIN;
  const titleInset = BAR_HEIGHT + Math.max(0, actions.length - 1) * (BAR_HEIGHT + 8);
  // Many actions leave a title in the middle no room: then they stand closer, and it takes what they leave
  const isCrowded = actions.length > 1 && barWidth - 2 * titleInset < LEAST_TITLE_WIDTH;
  const titlePlace = isCrowded
    ? { left: BAR_HEIGHT, right: actions.length * (CROWDED.side + CROWDED.gap) }
    : { left: titleInset, right: titleInset };

  return (
    <View style={[transparent ? styles.passable : LayoutStyles.backgroundPaper, absolute && styles.absolute]}>
      {!modal && <View style={LayoutStyles.safeAreaViewTop} />}
      <View style={[styles.bar, styles.passable]}>
        {showBackButton ? (
          <IconButton
            Icon={closes ? X : ArrowLeft}
            accessibilityLabel={t(closes ? texts.close : texts.back)}
            color="secondary"
            disabled={backButtonDisabled}
            onPress={goBack}
          />
        ) : (
          <HeaderActions actions={leftActions} round={false} />
        )}
        <View style={[styles.title, titlePlace]}>
          {typeof title === 'string' ? (
            <Typography
              variant="button"
              role="heading"
              uppercase
              center
              numberOfLines={2}
              style={{ marginHorizontal: isCrowded ? 4 : 8 }}
            >
              {title}
            </Typography>
          ) : (
            title
          )}
        </View>
        <HeaderActions actions={actions} isCrowded={isCrowded} />
      </View>
    </View>
  );
}

interface HeaderActionsProps {
  actions: HeaderAction[];
  isCrowded?: boolean;
  /** What leaves the screen is square, wherever it comes from. */
  round?: boolean;
}

function HeaderActions({ actions, isCrowded, round = true }: HeaderActionsProps) {
  return (
    <View style={[styles.actions, isCrowded && { gap: CROWDED.gap }]}>
      {actions.map((action) => (
        <View key={action.id}>
          {'Component' in action ? (
            action.Component
          ) : (
            <IconButton
              Icon={action.Icon}
              accessibilityLabel={action.accessibilityLabel}
              round={round}
              size={isCrowded ? 'xs' : 's'}
              color="secondary"
              disabled={action.disabled}
              onPress={action.handler}
            />
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  absolute: { position: 'absolute', top: 0, width: '100%', zIndex: 100 },
  /** Touches beside its buttons reach what lies below it. */
  passable: { pointerEvents: 'box-none' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: BAR_HEIGHT,
    marginHorizontal: BAR_MARGIN,
    marginVertical: BAR_MARGIN,
  },
  title: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
