/*
 * Lists the training strategies in a bottom sheet, each with its name and, where a text exists, a
 * description. The texts are looked up by keys built from the ids in the two lists, so a new
 * strategy needs an id here and matching translations. The free strategy also lists its execution
 * modes as bullets.
 */
import { StyleSheet, View } from 'react-native';

import { BottomModal } from '@/components/sheets/BottomModal';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

/**
 * Shown in this order. The ids are parts of translation keys and must match them letter for
 * letter: 'vexamo' gives `strategy_vexamo` and `strategy_desc_vexamo`.
 */
const strategies = [
  'free',
  'pyramidalascending',
  'pyramidaldescending',
  'vexamo',
  'stripping',
  'superslow',
  'restpause',
  'contrast',
] as const;
/** Of the free strategy. */
const executionModes = ['1', '2', '3', '4', '5', '6'] as const;

export interface StrategyHelpModalProps {
  open: boolean;
  onClose: () => void;
}

/** Says what each strategy is good for. */
export function StrategyHelpModal({ open, onClose }: StrategyHelpModalProps) {
  // A description is asked for only after `exists` has found it, so a strategy without one shows
  // just its name.
  return (
    <BottomModal open={open} title={t(texts.executionMode)} snapPoints={['75%']} onClose={onClose}>
      <View style={styles.list}>
        {strategies.map((strategy) => (
          <View key={strategy} style={styles.entry}>
            <Typography variant="subtitlem" style={severalLines}>
              {t(`strategy_${strategy}`)}
            </Typography>
            {I18nService.exists(`strategy_desc_${strategy}`) && (
              <Typography style={severalLines}>{t(`strategy_desc_${strategy}`)}</Typography>
            )}
            {strategy === 'free' &&
              executionModes.map((mode) => (
                <View key={mode} style={styles.mode}>
                  <Typography style={severalLines}>•</Typography>
                  <Typography style={[severalLines, styles.modeText]}>
                    <Typography variant="subtitlem">
                      {t(texts.labelled, t(`strategy_executionmode_${mode}`), '')}
                    </Typography>
                    {t(`strategy_executionmode_desc_${mode}`)}
                  </Typography>
                </View>
              ))}
          </View>
        ))}
      </View>
    </BottomModal>
  );
}

/**
 * `modeText` takes the width left beside the bullet, so that long texts wrap there instead of
 * running out of the row.
 */
const styles = StyleSheet.create({
  list: { gap: 24 },
  entry: { gap: 4 },
  mode: { flexDirection: 'row', gap: 8, paddingLeft: 8 },
  modeText: { flex: 1 },
});
