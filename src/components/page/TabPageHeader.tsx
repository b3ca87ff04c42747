import { Fragment, type ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { IconButton } from '../buttons/IconButton';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Typography } from '../theme/Typography';

export interface PageAction {
  Icon: IconDrawing;
  /** What the button does, for those who can't see its icon. */
  accessibilityLabel: string;
  handler: () => void;
}

export interface TabPageHeaderProps {
  title: string;
  actions?: PageAction[];
  /** What stands below the title, such as a search. */
  children?: ReactNode;
}

/** The header of the pages behind the tab bar. A touch beside its controls puts the keyboard away. */
export function TabPageHeader({ title, actions = [], children }: TabPageHeaderProps) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={Keyboard.dismiss}
      style={[LayoutStyles.safeAreaViewTop, LayoutStyles.backgroundPaper]}
    >
      <View
        style={[LayoutStyles.inline, LayoutStyles.justifyBetween, LayoutStyles.horizontalSpacing, styles.row]}
      >
        <Typography variant="titleblacks" role="heading" numberOfLines={2} style={styles.title}>
          {title}
        </Typography>
        <View style={LayoutStyles.inline}>
          {actions.map(({ Icon, accessibilityLabel, handler }) => (
            <Fragment key={accessibilityLabel}>
              <Spacing size={1.5} horizontal />
              <IconButton
                round
                size="xs"
                color="secondary"
                Icon={Icon}
                accessibilityLabel={accessibilityLabel}
                onPress={handler}
              />
            </Fragment>
          ))}
        </View>
      </View>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, marginVertical: 16 },
  title: { flexShrink: 1 },
});
