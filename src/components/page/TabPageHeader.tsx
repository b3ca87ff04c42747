import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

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
}

/** The header of the pages behind the tab bar. */
export function TabPageHeader({ title, actions = [] }: TabPageHeaderProps) {
  return (
    <View style={[LayoutStyles.safeAreaViewTop, LayoutStyles.backgroundPaper]}>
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
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, marginVertical: 16 },
  title: { flexShrink: 1 },
});
