import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { I18nService } from '@/services/I18nService';

import { IconButton, IconButtonSize } from '../buttons/IconButton';
import { LayoutStyles } from '../theme/LayoutStyles';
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
  const titleInset = BAR_HEIGHT + Math.max(0, actions.length - 1) * (BAR_HEIGHT + 8);

  return (
    <View style={[!transparent && LayoutStyles.backgroundPaper, absolute && styles.absolute]}>
      {!modal && <View style={LayoutStyles.safeAreaViewTop} />}
      <View style={styles.bar}>
        {showBackButton ? (
          <IconButton
            Icon={closes ? X : ArrowLeft}
            accessibilityLabel={I18nService.t(closes ? 'S475' : 'a11y_back')}
            color="secondary"
            disabled={backButtonDisabled}
            onPress={goBack}
          />
        ) : (
          <HeaderActions actions={leftActions} />
        )}
        <View style={[styles.title, { left: titleInset, right: titleInset }]}>
          {typeof title === 'string' ? (
            <Typography
              variant="button"
              role="heading"
              uppercase
              center
              numberOfLines={2}
              style={styles.titleText}
            >
              {title}
            </Typography>
          ) : (
            title
          )}
        </View>
        <HeaderActions actions={actions} />
      </View>
    </View>
  );
}

function HeaderActions({ actions }: { actions: HeaderAction[] }) {
  return (
    <View style={styles.actions}>
      {actions.map((action) => (
        <View key={action.id}>
          {'Component' in action ? (
            action.Component
          ) : (
            <IconButton
              Icon={action.Icon}
              accessibilityLabel={action.accessibilityLabel}
              round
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
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: BAR_HEIGHT,
    marginHorizontal: 16,
    marginVertical: 16,
  },
  title: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  titleText: { marginHorizontal: 16 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
