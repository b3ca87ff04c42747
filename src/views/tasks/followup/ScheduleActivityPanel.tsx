/*
 * Draws a tinted box with a title, an explanation and a button that calls onCreateSelected. It
 * keeps no state and does not decide whether it is shown: the edit form, for one, draws it only
 * when it was given onFollowUp.
 */
import PlusIcon from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Stands on an open task that asks to plan another activity with its contact. */
export function ScheduleActivityPanel({ onCreateSelected }: { onCreateSelected: () => void }) {
  return (
    <View style={styles.panel}>
      <View style={styles.texts}>
        <Typography variant="subtitles" style={styles.text}>
          {t(texts.createNewActivity)}
        </Typography>
        <Typography variant="caption" style={styles.text}>
          {t(texts.explainFollowUpActivity)}
        </Typography>
      </View>
      <Button
        text={t(texts.task)}
        Icon={PlusIcon}
        size="2xs"
        variant="contained"
        color="primary"
        onPress={onCreateSelected}
      />
    </View>
  );
}

/**
 * Border and background take the same primary colour, at 0.4 and 0.05, so that the frame stands
 * out from its filling. The panel sets no vertical margin; the edit form adds 24 below it.
 */
const styles = StyleSheet.create({
  panel: {
    gap: 24,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: Theme.borderRadius,
    borderWidth: 1,
    borderColor: color(Theme.primary.main, 0.4),
    backgroundColor: color(Theme.primary.main, 0.05),
  },
  texts: { gap: 4 },
  text: { color: color(Theme.text.primary, 0.8) },
});
