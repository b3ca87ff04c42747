/*
 * Shows a failure message as an alert, with a button for another try under it when the caller
 * passes a handler. It keeps no state: the caller runs the retry and tells through a prop that it
 * is under way, as WhenLoaded does with the loading state of its record.
 */
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { Button } from '../buttons/Button';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { severalLines, Typography } from '../theme/Typography';

export interface ComponentErrorProps {
  text: string;
  /** The screen's header lies over its content. */
  absoluteHeader?: boolean;
  /** Draws "Try again" under the message. */
  onRetry?: () => void;
  /**
   * Passed to the button as its submitting state, so it has no effect without onRetry, where no
   * button is drawn.
   */
  retrying?: boolean;
}

/** The message in the place of content that could not be loaded. */
export function ComponentError({
  text,
  absoluteHeader = false,
  onRetry,
  retrying = false,
}: ComponentErrorProps) {
  return (
    <View style={LayoutStyles.horizontalSpacing}>
      {absoluteHeader && <View style={LayoutStyles.safeAreaViewTop} />}
      <Spacing size={absoluteHeader ? 12 : 4} />
      <Typography role="alert" style={severalLines}>
        {text}
      </Typography>
      {onRetry && (
        <Button
          text={t(texts.tryAgain)}
          size="s"
          horizontalPaddingLarge
          submitting={retrying}
          onPress={onRetry}
          style={styles.retry}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ retry: { alignSelf: 'flex-start', marginTop: 24, marginBottom: 16 } });
