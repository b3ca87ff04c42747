/*
 * Turns a list of options into a column of pressable rows inside a `BottomModal`. Props other than
 * `options` and `submitting` go straight to the modal, which presents the sheet and reports when
 * the user closes it. A press on a row runs that option's handler and nothing else, so the owner
 * has to clear `open` from there if the sheet should go. No state is kept here.
 */
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { BottomModal } from './BottomModal';
import { ButtonBase } from '../buttons/ButtonBase';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';

export interface BottomModalOption {
  /**
   * Serves as the React key of the row, so it must be unique within one list of options.
   */
  id: string;
  title: string;
  subtitle?: string;
  Icon?: IconDrawing;
  /** The sheet does not close by itself: the handler decides. */
  handler: () => void;
  disabled?: boolean;
  /** A destructive row, in the error colour. */
  delete?: boolean;
}

export interface BottomModalOptionsProps {
  open: boolean;
  title?: string;
  options: BottomModalOption[];
  /**
   * While true it disables the rows together, whatever their own `disabled` says.
   */
  submitting?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  onClose?: () => void;
}

/** The app's action sheet. */
export function BottomModalOptions({ options, submitting = false, ...modalProps }: BottomModalOptionsProps) {
  // No snap points are passed, so the sheet takes its height from the rows. The label falls back
  // only when the title is undefined or null; an empty title stays empty.
  return (
    <BottomModal accessibilityLabel={modalProps.title ?? t(texts.moreOptions)} {...modalProps}>
      <Spacing size={2} />
      {options.map((option) => (
        <Fragment key={option.id}>
          <OptionRow option={option} disabled={submitting || option.disabled} />
          <Spacing size={2} />
        </Fragment>
      ))}
      <Spacing size={2} />
    </BottomModal>
  );
}

function OptionRow({ option, disabled }: { option: BottomModalOption; disabled?: boolean }) {
  const { title, subtitle, Icon, handler } = option;
  // Shared by icon and title; the subtitle keeps its secondary colour, even in a destructive row.
  const ink = option.delete ? Theme.error.main : Theme.text.primary;

  return (
    <ButtonBase style={styles.row} disabled={disabled} onPress={handler}>
      <View style={LayoutStyles.inline}>
        {Icon && (
          <>
            <Icon color={ink} />
            <Spacing size={2} horizontal />
          </>
        )}
        <View style={LayoutStyles.fullflex}>
          <Typography variant="subtitlem" style={{ color: ink }}>
            {title}
          </Typography>
          {!!subtitle && (
            <>
              <Spacing size={1} />
              <Typography color="textSecondary" style={severalLines}>
                {subtitle}
              </Typography>
            </>
          )}
        </View>
      </View>
    </ButtonBase>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64, padding: 16, justifyContent: 'center', backgroundColor: Theme.background.paper },
});
